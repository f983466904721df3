#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/screens/base_ui.h"

class Name_Tag_Controller;

/// The player writes a new name on somebody's tag, which flies here for that. Only Done and the tick keep it.
class UI_Rename_Character : public Base_UI
{
public:
    float m_Time_Anim = 0.5f;
    Ref<Node> m_BG_Fade;
    Ref<Node> m_Layout_Alert;
    Mark m_Pos_Target_Name_Tag_Move; ///< where the name is written

    using Base_UI::Open_UI;
    void Open_UI(Name_Tag_Controller& tag, std::function<void()> on_close);

    void OnReadyOpenUI() override;
    void Disable() override;
    void _Btn_Close_OnClick() override;
    void _Btn_Confirm_OnClick();

    CONTENT_FIELDS(Base_UI, m_Time_Anim, m_BG_Fade, m_Layout_Alert, m_Pos_Target_Name_Tag_Move)
    CONTENT_OPERATIONS(UI_Rename_Character, Base_UI, _Btn_Confirm_OnClick)

private:
    void Leave();
    void Fade(float from, float to, std::function<void()> then);
    void Bring_Tag_Back();

    Ref<Name_Tag_Controller> m_Name_Tag_Controller;
    Ref<Node> m_Pos_Start_Move; ///< where the tag belongs
    Vec2 m_Scale_Start;
    std::function<void()> m_Action_Close;
    Tween m_Tween_Fade;
    bool m_Is_Lock_Click = false;
};
