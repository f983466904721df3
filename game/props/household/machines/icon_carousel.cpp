#include "game/props/household/machines/icon_carousel.h"

#include "engine/content/library.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Icon_Carousel)

void Icon_Carousel::Read_Fields(Field_Reader& reader)
{
    Object_Companion::Read_Fields(reader);
    reader.Read("m_Icons, m_All_Data_Icon_Slide, m_Pos_Left, m_Pos_Right, m_Scale_Small, m_Scale_Center, m_Time_Slide, m_Sound_Click", m_Icons,
                m_All_Data_Icon_Slide, m_Pos_Left, m_Pos_Right, m_Scale_Small, m_Scale_Center, m_Time_Slide, m_Sound_Click);
    for (const std::string& name : m_All_Data_Icon_Slide) {
        size_t space = std::min(name.find(' '), name.size());
        const Drawing* drawing = Content::Find_Drawing(name.substr(0, space));
        const Drawing_Part* part = drawing ? drawing->Find_Part(name.substr(std::min(space + 1, name.size()))) : nullptr;
        if (!part) throw Content_Error("there is no picture \"" + name + "\"");
        m_Pictures.push_back(&part->picture);
    }
}

static int Wrap(int number, int count) { return (number % count + count) % count; }

int Icon_Carousel::Get_Curr_Index_Item() const { return m_Pictures.empty() ? 0 : Wrap(m_Middle, int(m_Pictures.size())); }

bool Icon_Carousel::Start_Moving(bool is_Move_Right, std::function<void()> then)
{
    if (m_Tween_Slide.Is_Running()) return false;
    int from = m_Middle;
    m_Middle += is_Move_Right ? -1 : 1;
    Play_Sound(m_Sound_Click);
    m_Tween_Slide = Tween_Value(*this, float(from), float(m_Middle), m_Time_Slide, [this](float middle) { Show(middle); },
                                {.ease = Ease::In_Out_Sine, .on_complete = std::move(then)});
    return true;
}

/// Each picture holder shows that item, of all that it could show, which is nearest to the middle; those that leave at one
/// edge shrink away and come in again at the other.
void Icon_Carousel::Show(float middle)
{
    if (m_Pictures.empty() || m_Icons.empty() || !m_Pos_Left || !m_Pos_Right) return;
    int count = int(m_Icons.size());
    Vec2 centre = (m_Pos_Left.local + m_Pos_Right.local) / 2, step = (m_Pos_Right.local - m_Pos_Left.local) / float(count);
    for (int i = 0; i < count; ++i) {
        if (!m_Icons[size_t(i)]) continue;
        int item = i + count * int(std::round((middle - float(i)) / float(count)));
        float place = float(item) - middle, away = std::abs(place), to_Edge = float(count) / 2 - away;
        float scale = Lerp(m_Scale_Center, m_Scale_Small, std::min(away, 1.f)) * std::clamp(to_Edge * 2, 0.f, 1.f);
        Sprite& icon = *m_Icons[size_t(i)];
        icon.Set_Picture(m_Pictures[size_t(Wrap(item, int(m_Pictures.size())))]);
        icon.Get_Node().Set_Local_Position(centre + step * place);
        icon.Get_Node().Set_Local_Scale(scale);
        icon.Get_Node().Set_Local_Depth((away - float(count)) * 0.001f); // before the panel, the chosen one first
    }
}
