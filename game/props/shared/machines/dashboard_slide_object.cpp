#include "game/props/shared/machines/dashboard_slide_object.h"

#include "engine/base/wrap.h"
#include "engine/content/library.h"

REGISTER_COMPONENT(Dashboard_Slide_Object)
REGISTER_COMPONENT(Btn_Slide_Object)

void Dashboard_Slide_Object::Read_Fields(Field_Reader& reader)
{
    Object_Companion::Read_Fields(reader);
    reader.Read("m_Machine, m_Icons, m_All_Data_Icon_Slide, m_Curr_Index_Item, m_Pos_Left, m_Pos_Right, m_Scale_Small, m_Scale_Center, "
                "m_Time_Slide",
                m_Machine, m_Icons, m_All_Data_Icon_Slide, m_Curr_Index_Item, m_Pos_Left, m_Pos_Right, m_Scale_Small, m_Scale_Center,
                m_Time_Slide);
    for (const std::string& name : m_All_Data_Icon_Slide) {
        size_t space = std::min(name.find(' '), name.size());
        const Drawing* drawing = Content::Find_Drawing(name.substr(0, space));
        const Drawing_Part* part = drawing ? drawing->Find_Part(name.substr(std::min(space + 1, name.size()))) : nullptr;
        if (!part) throw Content_Error("there is no picture \"" + name + "\"");
        m_Pictures.push_back(&part->picture);
    }
}

/// The pictures are before their panel, but not before who stands there.
void Dashboard_Slide_Object::Create() { Get_Base_Object().m_Is_Lock_Sorting_Group = true; }

void Dashboard_Slide_Object::Set_Data(const Model_Key_Object&)
{
    m_Curr_Index_Item = Wrap(m_Curr_Index_Item, int(m_Pictures.size()));
    Show(float(m_Curr_Index_Item));
}

Button_Machine* Dashboard_Slide_Object::Get_Machine() const
{
    return (m_Machine ? *m_Machine : Get_Base_Object()).Get_Component<Button_Machine>();
}

bool Dashboard_Slide_Object::Start_Moving(bool is_move_right, std::function<void()> then)
{
    auto* machine = Get_Machine();
    if (m_Tween_Slide.Is_Running() || (machine && (machine->Is_Running() || machine->Get_Is_Locked_By_Ads()))) return false;
    const int from = m_Curr_Index_Item, to = from + (is_move_right ? -1 : 1);
    m_Curr_Index_Item = Wrap(to, int(m_Pictures.size()));
    Remember();
    m_Tween_Slide = Tween_Value(*this, float(from), float(to), m_Time_Slide, [this](float middle) { Show(middle); },
                                {.ease = Ease::In_Out_Sine, .on_complete = std::move(then)});
    return true;
}

/// Each picture holder shows that item, of all that it could show, which is nearest to the middle; those that leave at one
/// edge shrink away and come in again at the other.
void Dashboard_Slide_Object::Show(float middle)
{
    if (m_Pictures.empty() || m_Icons.empty() || !m_Pos_Left || !m_Pos_Right) return;
    int count = int(m_Icons.size());
    Vec2 centre = (m_Pos_Left.local + m_Pos_Right.local) / 2, step = (m_Pos_Right.local - m_Pos_Left.local) / float(count);
    for (int i = 0; i < count; ++i) {
        if (!m_Icons[size_t(i)]) continue;
        int item = i + count * int(std::round((middle - float(i)) / float(count)));
        float place = float(item) - middle, away = std::abs(place), to_edge = float(count) / 2 - away;
        float scale = Lerp(m_Scale_Center, m_Scale_Small, std::min(away, 1.f)) * std::clamp(to_edge * 2, 0.f, 1.f);
        Sprite& icon = *m_Icons[size_t(i)];
        icon.Set_Picture(m_Pictures[size_t(Wrap(item, int(m_Pictures.size())))]);
        icon.Get_Node().Set_Local_Position(centre + step * place);
        icon.Get_Node().Set_Local_Scale(scale);
        icon.Get_Node().Set_Local_Depth((away - float(count)) * 0.001f); // before the panel, the chosen one first
    }
}

void Btn_Slide_Object::First_Frame()
{
    Base_Click::First_Frame();
    auto* machine = m_Dashboard_Slide_Object ? m_Dashboard_Slide_Object->Get_Machine() : nullptr;
    if (machine) machine->Add_Picture_Of_Rest(Get_Base_Object());
}

void Btn_Slide_Object::On_Item_Click()
{
    if (m_Is_Lock_Clicks || !m_Dashboard_Slide_Object) return;
    auto rest = [this] { Get_Base_Object().Show_Status(Status_Object::Off); };
    if (!m_Dashboard_Slide_Object->Start_Moving(is_Btn_Left, rest)) return;
    Press();
    Get_Base_Object().Show_Status(Status_Object::On);
}
