#pragma once
#include "game/screens/ui_board.h"

/// Something new to wear jumps out of the phone into the light.
class UI_Reward_Confirm : public Base_UI
{
public:
    float m_Time_Anim = 0.5f;
    Ref<Sprite> m_BG_Fade;
    Ref<Node> m_Layout_Confirm, m_Light_And_Text_Object;
    std::vector<Ref<Node>> m_Reward_Confirm_Sprites; ///< by the names of presents
    Mark m_Pos_End_Anim_Layout;

    using Base_UI::Open_UI;
    void Open_UI(const std::string& reward, Vec2 from);
    void OnReadyOpenUI() override;
    void _Btn_Close_OnClick() override;

    CONTENT_FIELDS(Base_UI, m_Time_Anim, m_BG_Fade, m_Layout_Confirm, m_Light_And_Text_Object, m_Reward_Confirm_Sprites,
                   m_Pos_End_Anim_Layout)

private:
    void Fade(float from, float to, std::function<void()> then);
    std::string m_Reward;
    Vec2 m_Pos_Start;
    bool m_Is_Lock_Click = false;
    Tween m_Tween_Picture;
};
