#include "game/building/build_house_manager.h"

#include "engine/draw/sprite.h"
#include "game/building/info_build_object.h"
#include "game/core/root_global.h"
#include "game/objects/holders/base_object_holder.h"
#include "game/objects/objects_in_room.h"
#include "game/objects/sorting_layer.h"
#include "game/saved/data_manager.h"

using Area = Type_Area_Build;

void Build_House_Manager::Create()
{
    if (!Become_Instance()) return;
    RootGlobal::Instance->m_Live_Data_In_Custom_House.Listen(*this, [this](bool is_building) {
        m_Is_In_Build_House = is_building;
        for (Info_Build_Object* piece : Get_All_Info_Build_Object()) piece->Set_Building(is_building);
    });
}

void Build_House_Manager::First_Frame()
{
    Read_Scenery();
    Add_Paint_Areas();
}

// ---- where the rooms are ----

static Rect Bounds_Of(const Node& node)
{
    std::vector<Sprite*> pictures;
    node.Collect(pictures);
    Rect bounds{{INFINITY, INFINITY}, {-INFINITY, -INFINITY}};
    for (Sprite* picture : pictures) bounds.Add(picture->World_Bounds().min), bounds.Add(picture->World_Bounds().max);
    return bounds;
}

void Build_House_Manager::Read_Scenery()
{
    std::map<std::string, Rect> walls; // drawn from many equal pieces
    for (Node* part : Get_Node().Children()) {
        const std::string& name = part->m_Name;
        if (name.starts_with("window_")) m_All_Opening.push_back(Bounds_Of(*part));
        if (!name.starts_with("wall_") || !name.ends_with("_loop")) continue;
        Rect piece = Bounds_Of(*part);
        Rect& wall = walls.try_emplace(name, piece).first->second;
        wall.Add(piece.min), wall.Add(piece.max);
    }
    for (auto& [name, wall] : walls) m_All_Room.push_back(wall);
    for (Node* part : Get_Node().Children())
        if (auto* door = part->Child(0) ? part->Child(0)->Get_Component<Base_Object>() : nullptr; door && !door->Get_Is_Floor())
            m_All_Opening.push_back(Bounds_Of(*part));
}

// ---- pieces ----

void Build_House_Manager::Add_Info_Build_Object(Info_Build_Object& piece)
{
    std::erase_if(m_All_Info_Build_Object, [](auto& other) { return !other; });
    m_All_Info_Build_Object.push_back(piece);
    piece.Set_Building(m_Is_In_Build_House);
}

std::vector<Info_Build_Object*> Build_House_Manager::Get_All_Info_Build_Object()
{
    std::vector<Info_Build_Object*> pieces;
    for (auto& piece : m_All_Info_Build_Object)
        if (piece) pieces.push_back(piece.Get());
    return pieces;
}

static bool Is_Within(const Rect& inner, const Rect& outer) { return outer.Contains(inner.min) && outer.Contains(inner.max); }

static float Area_Shared(const Rect& a, const Rect& b)
{
    return std::max(std::min(a.max.x, b.max.x) - std::max(a.min.x, b.min.x), 0.f) *
           std::max(std::min(a.max.y, b.max.y) - std::max(a.min.y, b.min.y), 0.f);
}
static bool Is_Overlapping(const Rect& a, const Rect& b) { return Area_Shared(a, b) > 0; }

bool Build_House_Manager::Check_Is_Inside(const Info_Build_Object& piece) const
{
    const Area area = piece.m_Type_Arae_Build;
    const Rect print = piece.Get_Footprint();
    auto is_taken = [&](const Rect& opening) { return Is_Overlapping(print, opening); };
    if (area == Area::Wall) {
        auto is_there = [&](const Rect& room) { return Is_Within(print, room); };
        return std::ranges::any_of(m_All_Room, is_there) && std::ranges::none_of(m_All_Opening, is_taken);
    }
    if (area != Area::Floor && area != Area::Carpet) return true;

    Data_Manager* data = Data_Manager::Instance.Get();
    for (auto& floor : data->m_All_Floor_Of_Room) {
        if (!floor || !floor->Get_Is_Floor()) continue;
        Rect ground = floor->m_Collider_Can_Move->Bounds();
        auto is_on = [&](const Rect& room) {
            return print.min.x >= std::max(room.min.x, ground.min.x) && print.max.x <= std::min(room.max.x, ground.max.x);
        };
        bool is_in_depth = print.min.y >= ground.min.y && (area == Area::Floor ? print.min.y : print.max.y) <= ground.max.y;
        bool is_in_house = std::ranges::any_of(m_All_Room, [&](const Rect& room) { return room.Contains({ground.Centre().x, room.min.y}); });
        if (is_in_depth && (is_in_house ? std::ranges::any_of(m_All_Room, is_on) : is_on(ground))) return true;
    }
    return false;
}

bool Build_House_Manager::Check_Is_Valid_With_Other_Obj(const Info_Build_Object& piece)
{
    if (piece.m_Type_Arae_Build == Area::Lamp) return true;
    const Rect print = piece.Get_Footprint();
    return std::ranges::none_of(Get_All_Info_Build_Object(), [&](const Info_Build_Object* other) {
        if (other == &piece || other->m_Type_Arae_Build != piece.m_Type_Arae_Build || !other->Get_Is_Static_Object()) return false;
        return !other->Get_Is_Parked() && !other->m_Is_Deleting && Is_Overlapping(print, other->Get_Footprint());
    });
}

Vec2 Build_House_Manager::Get_Clamp_Pos_Move(const Info_Build_Object& piece, Vec2 wrapper) const
{
    if (m_All_Room.empty()) return wrapper;
    const Vec2 now = piece.Get_Base_Object().Get_Rest_Position();
    const Rect bounds = piece.Get_Bounds();
    const float left = now.x - bounds.min.x, right = bounds.max.x - now.x, top = bounds.max.y - now.y;
    auto clamped = [&](const Rect& room) { return Vec2{std::clamp(wrapper.x, room.min.x + left, room.max.x - right), room.max.y - top}; };
    auto away = [&](const Rect& room) { return std::abs(clamped(room).x - wrapper.x); };
    return clamped(*std::ranges::min_element(m_All_Room, {}, away));
}

// ---- holders ----

/// Their numbers follow those of the areas, which worlds remember.
static constexpr Type_Object Holder_Of_Pieces = 90000;

Model_Key_Object Build_House_Manager::Get_Key_Of_Holder(Type_Area_Build area, bool is_Above_Curtain)
{
    constexpr int above_curtain = 7;
    return {Holder_Of_Pieces, is_Above_Curtain ? above_curtain : int(area), 0};
}

void Build_House_Manager::Add_Holder(const Model_Key_Object& key)
{
    Node& node = Node::New("Holder", &Node::New("Holder " + To_Text(key), &Get_Node()));
    auto& holder = node.Attach<Base_Object_Floor>();
    holder.m_Is_Has_Children = true;
    holder.m_Holder_Children = Node::New("Holder_Children", &node);
    holder.m_Dont_Update_Posititon_When_Start = true;
    holder.m_Point_Check_Inside_Object = {node, {}};
    holder.Set_New_Key(key);
    // Nobody sees it, but what it holds is as far in front.
    struct Place { std::string_view layer; int order; };
    constexpr int between = 32000;
    static const std::map<int, Place> places{
        {int(Area::Carpet), {"Window", 0}}, {int(Area::Wall), {"Background", 0}}, {int(Area::Curtain), {"Background", between}}};
    auto place = places.find(key.m_Type_Sub_Object);
    auto& look = node.Add<Sprite>();
    look.Set_Layer(Get_ID_Sorting_Layer(place == places.end() ? "Background" : place->second.layer));
    look.Set_Order(place == places.end() ? 2 * between : place->second.order);
    holder.m_Sprite = look;
    node.Begin(holder);
}

Base_Object* Build_House_Manager::Get_Holder(const Info_Build_Object& piece) const
{
    Base_Object& object = piece.Get_Base_Object();
    if (piece.m_Type_Arae_Build == Area::Floor) return Data_Manager::Instance->Get_Floor_Of_Room(object.Get_Pos_Foot(), object);
    return Objects_In_Room::Find(Get_Key_Of_Holder(piece.m_Type_Arae_Build, piece.m_Is_Wall_Above_Curtain));
}

void Build_House_Manager::Set_Drop_Obj_In_Build(Info_Build_Object& piece, Base_Object* old_Holder)
{
    Base_Object& object = piece.Get_Base_Object();
    Base_Object* holder = Get_Holder(piece);
    if (!holder) return;
    piece.Set_Parked(false);
    object.Join_Holder(*holder);
    object.Check_Layer_In_Wall();
    object.Save_Data(holder, old_Holder);
}

int Build_House_Manager::Get_Order_In_Wall(const Base_Object& holder) const
{
    constexpr int most = 32000;
    const int base = holder.Get_Order_Layer_Sprite();
    int order = 0;
    for (Base_Object* piece : holder.Get_Children(Base_Object::Which::All)) order = std::max(order, piece->Get_Order_Layer_Sprite() - base);
    return base + (order >= most ? 1 : order + 1);
}
