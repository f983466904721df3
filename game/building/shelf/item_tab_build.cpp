#include "game/building/shelf/item_tab_build.h"

#include "engine/content/library.h"

REGISTER_COMPONENT(Item_Tab_Build)

void Item_Tab_Build::Set_Icon(std::string_view name)
{
    const Drawing_Part* icon = Content::Find_Drawing("screens/build_icons")->Find_Part(name);
    if (!icon) throw Content_Error("build_icons.svg has no " + std::string(name));
    for (auto& face : {m_Trans_Icon_Show, m_Trans_Icon_Hide}) face->Set_Picture(&icon->picture);
}

/// The new face begins as large as the other one is, with the icon at the other one's place.
void Item_Tab_Build::Show(bool is_selected, float seconds)
{
    m_Layout_Active->Set_Active(is_selected);
    m_Layout_In_Active->Set_Active(!is_selected);
    auto from_to = [&](auto& at_rest, auto& chosen) { return is_selected ? std::pair(at_rest, chosen) : std::pair(chosen, at_rest); };
    auto [old_back, back] = from_to(m_Rect_Bg_In_Active, m_Rect_Bg_Active);
    auto icon = from_to(m_Trans_Icon_Hide, m_Trans_Icon_Show).second;
    auto [old_scale, scale] = from_to(m_Scale_Icon.front(), m_Scale_Icon.back());
    Rect small = old_back->Get_Picture()->area, whole = back->Get_Picture()->area;
    auto set = [=, back = back, old_scale = old_scale, scale = scale](float part) {
        back->Set_Area(part < 1 ? std::optional(Rect{Lerp(small.min, whole.min, part), Lerp(small.max, whole.max, part)}) : std::nullopt);
        icon->Get_Node().Set_Local_Scale(Lerp(old_scale, scale, part));
    };
    m_Tween.Kill();
    if (seconds <= 0) return set(1);
    m_Tween = Tween_Value(*this, 0, 1, seconds, set, {.ease = Ease::Linear, .time = Follows::Real_Time});
}

void Item_Tab_Build::_Btn_Item_OnClick()
{
    if (m_On_Click) m_On_Click();
}
