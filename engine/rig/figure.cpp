#include "engine/rig/figure.h"

#include "engine/base/text.h"
#include "engine/content/library.h"

static Bone Side(Bone left, bool is_right) { return Bone(int(left) + (is_right ? int(Bone::Arm_R) - int(Bone::Arm_L) : 0)); }

static bool Is_Right(std::string_view slot) { return slot.ends_with("_r") || slot.find("_r_") != slot.npos; }

/// The bone a slot hangs on.
static Bone Bone_Of(std::string_view slot)
{
    bool right = Is_Right(slot), lower = slot.ends_with("_lower");
    auto starts = [&](std::string_view text) { return slot.starts_with(text); };
    if (starts("arm_") || starts("sleeve_")) return Side(lower ? Bone::Fore_L : Bone::Arm_L, right);
    if (starts("lap_")) return Side(Bone::Shin_L, right);
    if (starts("leg_") || starts("trouser_")) return Side(lower ? Bone::Shin_L : Bone::Thigh_L, right);
    if (starts("hand_") || starts("fingers_")) return Side(Bone::Hand_L, right);
    if (starts("foot_") || starts("shoe_")) return Side(Bone::Foot_L, right);
    if (slot == "iris" || slot == "pupil") return Bone::Iris;
    if (slot == "hair_back") return Bone::Hair_Back;
    if (slot == "hair_front" || slot == "hat" || slot == "hood" || slot == "hood_back") return Bone::Hair_Front;
    if (slot == "brows") return Bone::Brow_L;
    if (slot == "head" || slot == "earrings") return Bone::Head;
    for (auto name : {"nose", "cheeks", "eyeshadow", "eyes", "lashes", "beard", "mouth", "moustache", "glasses"})
        if (slot == name) return Bone::Face;
    return Bone::Body;
}

static Figure::Limb Limb_Of(std::string_view slot)
{
    bool right = Is_Right(slot);
    for (auto name : {"arm_", "sleeve_", "hand_"})
        if (slot.starts_with(name)) return right ? Figure::Arm_R : Figure::Arm_L;
    if (slot.starts_with("foot_") || slot.starts_with("shoe_") || slot.starts_with("lap_") ||
        ((slot.starts_with("leg_") || slot.starts_with("trouser_")) && slot.ends_with("_lower")))
        return right ? Figure::Leg_R : Figure::Leg_L;
    return Figure::No_Limb;
}

Figure::Figure(Find_Drawing find)
    : m_Find(std::move(find)),
      m_Drawing(m_Find("figure")),
      m_Clips(Body_Channels()),
      m_Ball_Ways({{"ball", {0, 0, 0}, 0, 0b101}})
{
    if (!m_Drawing) throw std::runtime_error("the content has no character");
    for (auto& part : m_Drawing->parts) {
        int front = part.name == "before_body" ? 1 : part.name == "before_face" ? 2 : 0;
        if (front) {
            for (Limb limb : {Leg_L, Leg_R, Arm_L, Arm_R}) m_Draw_Order.push_back({-1, limb, front});
            continue;
        }
        int slot = int(m_Slots.size());
        m_Slots.push_back({part.name, Bone_Of(part.name)});
        m_Parts[part.name] = slot;
        Limb limb = Limb_Of(part.name);
        if (limb != No_Limb) m_Limbs[limb].push_back(slot);
        if (!part.name.starts_with("lap_")) m_Draw_Order.push_back({slot, limb, 0});
    }
    for (auto& slot : m_Slots)
        if (size_t at = slot.name.find("_r"); Is_Right(slot.name))
            slot.left_twin = Find_Part(slot.name.substr(0, at) + "_l" + slot.name.substr(at + 2));

    Add_Parts(*m_Drawing);
    for (auto name : {"faces", "Skin_Body/1"})
        if (auto* drawing = m_Find(name)) Add_Parts(*drawing);
    Read_Joints();
    Read_Held_Points();

    if (auto clips = m_Drawing->attributes.find("clips"); clips != m_Drawing->attributes.end()) m_Clips.Read(clips->second);
    for (auto& word : m_Clips.Words())
        m_Words.push_back({Find_Part("eyes_" + word), Find_Part("iris_" + word), Find_Part("pupil_" + word), Find_Part("lids_" + word),
                           Find_Part("mouth_" + word), Find_Part("cheeks_" + word), Find_Part("palm_" + word)});
}

std::shared_ptr<const Figure> Figure::Get()
{
    static std::shared_ptr<const Figure> shared;
    static int opened = 0;
    auto find = [](std::string_view name) { return Content::Find_Drawing("character/" + std::string(name)); };
    if (!shared || opened != Content::Open_Count()) shared = std::make_shared<Figure>(find);
    opened = Content::Open_Count();
    return shared;
}

void Figure::Add_Parts(const Drawing& drawing)
{
    for (auto& part : drawing.parts) {
        int id = m_Parts.try_emplace(part.name, int(m_Parts.size())).first->second;
        if (size_t(id) >= m_Bare.size()) m_Bare.resize(size_t(id) + 1);
        if (!part.picture.Is_Empty()) m_Bare[size_t(id)] = &part.picture;
    }
}

std::optional<Vec2> Figure::Mark(std::string_view name) const
{
    auto found = m_Drawing->points.find(name);
    if (found == m_Drawing->points.end()) return {};
    return found->second * Vec2{100, -100};
}

void Figure::Read_Joints()
{
    auto need = [&](const std::string& name) {
        auto mark = Mark(name);
        if (!mark) throw std::runtime_error("the character has no joint " + name);
        return *mark;
    };
    auto side = [&](const std::string& end) {
        return Joints::Side{need("shoulder" + end), need("elbow" + end), need("hand" + end),
                            need("hip" + end),      need("knee" + end),  need("ankle" + end)};
    };
    auto point = [&](std::string_view name) { return Mark(name).value_or(Vec2()); };
    m_Joints = {need("neck"), side("_l"), side("_r"), point("head"), point("mouth_point"), point("seat"), point("foot_l"), point("foot_r")};
    m_Fingers = Find_Part("fingers");
}

/// "point Guitar body body -92,-100,64,1.7 arm_l arm_r": what it follows and turns with; place, turn, size; what lies over it.
void Figure::Read_Held_Points()
{
    static constexpr std::pair<std::string_view, Bone> bones[] = {{"body", Bone::Body},     {"head", Bone::Head},     {"face", Bone::Face},
                                                                  {"hand_l", Bone::Hand_L}, {"hand_r", Bone::Hand_R}, {"-", Bone::Figure}};
    auto text = m_Drawing->attributes.find("held");
    if (text == m_Drawing->attributes.end()) return;
    std::string ways;
    for (auto line : Split(text->second, '\n')) {
        auto words = Split(line, ' ');
        std::erase(words, std::string_view());
        bool is_point = !words.empty() && words[0] == "point";
        if (!is_point) ways += line;
        ways += '\n';
        if (!is_point) continue;
        auto bone = [&](std::string_view name) {
            auto found = std::ranges::find(bones, name, &std::pair<std::string_view, Bone>::first);
            if (found == std::end(bones)) throw std::runtime_error("held.txt: no bone is called " + std::string(name));
            return found->second;
        };
        if (words.size() < 5) throw std::runtime_error("held.txt: too short: " + std::string(line));
        std::vector<float> numbers;
        for (auto number : Split(words[4], ',')) numbers.push_back(To_Float(number).value_or(0));
        numbers.resize(4, 1);
        auto over = [&](std::string_view name) { return std::ranges::count(words, name) > 0; };
        m_Held_Points[std::string(words[1])] = {bone(words[2]), bone(words[3]), words[3] == "-", {numbers[0], numbers[1]},
                                                numbers[2],     numbers[3],     over("arm_l"),   over("arm_r")};
    }
    m_Ball_Ways.Read(ways);
}

const Clip* Figure::Find_Ball_Way(std::string_view clip) const { return m_Ball_Ways.Find(clip); }

const Figure::Held_Point* Figure::Find_Held_Point(std::string_view name) const
{
    auto found = m_Held_Points.find(name);
    return found == m_Held_Points.end() ? nullptr : &found->second;
}

int Figure::Find_Part(std::string_view name) const
{
    auto found = m_Parts.find(name);
    return found == m_Parts.end() ? -1 : found->second;
}

const Figure::Skin* Figure::Find_Skin(const std::string& name) const
{
    auto [known, is_new] = m_Skins.try_emplace(name);
    if (auto* drawing = is_new ? m_Find(name) : nullptr) {
        Skin& skin = known->second.emplace();
        for (auto& part : drawing->parts)
            if (int id = Find_Part(part.name); id >= 0) skin.emplace_back(id, &part.picture);
    }
    return known->second ? &*known->second : nullptr;
}

std::vector<std::string> Figure::Skin_Names(std::string_view folder) const
{
    auto names = m_Drawing->attributes.find("skins " + std::string(folder));
    if (names == m_Drawing->attributes.end()) return {};
    auto all = Split(names->second, ' ');
    return {all.begin(), all.end()};
}
