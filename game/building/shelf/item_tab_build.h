#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/screens/base_ui.h"

/// A tab of the shelf. The chosen one is larger.
class Item_Tab_Build : public Component
{
public:
    static constexpr float m_Time_Anim = 0.25f;

    Ref<Node> m_Layout_Active, m_Layout_In_Active;
    Ref<Sprite> m_Rect_Bg_Active, m_Rect_Bg_In_Active;
    Ref<Sprite> m_Trans_Icon_Show, m_Trans_Icon_Hide;
    std::vector<float> m_Scale_Icon{1, 1}; ///< of the tab at rest, and chosen
    std::function<void()> m_On_Click;

    /// What it stands for is drawn in build_icons.
    void Set_Icon(std::string_view name);
    void Set_Status(bool is_selected) { Show(is_selected, 0); }
    void Play_Anim(bool is_selected) { Show(is_selected, m_Time_Anim); }
    void _Btn_Item_OnClick();

    void Disable() override { m_Tween.Kill(); }

    CONTENT_FIELDS(Component, m_Layout_Active, m_Layout_In_Active, m_Rect_Bg_Active, m_Rect_Bg_In_Active, m_Trans_Icon_Show,
                   m_Trans_Icon_Hide, m_Scale_Icon)
    CONTENT_OPERATIONS(Item_Tab_Build, Component, _Btn_Item_OnClick)

private:
    void Show(bool is_selected, float seconds);
    Tween m_Tween;
};
