#pragma once
#include "engine/draw/sprite.h"
#include "engine/screen/text_field.h"
#include "game/core/types.h"
#include "game/screens/base_ui.h"

/// The player writes a new name for somebody they made. Only Done and the tick keep it.
class UI_Rename_Character : public Base_UI
{
public:
    static constexpr size_t Most_Letters = 12;

    float m_Time_Anim = 0.5f;
    Ref<Sprite> m_BG_Fade;
    Ref<Node> m_Layout_Alert;
    Mark m_Pos_Target_Name_Tag_Move; ///< where the name is written

    using Base_UI::Open_UI;
    void Open_UI(Type_Skin_Player slot, std::function<void()> on_close);

    void Create() override;
    void OnReadyOpenUI() override;
    void _Btn_Close_OnClick() override;
    void _Btn_Confirm_OnClick();
    Text_Field& Get_Field() const { return *m_Input_Field; }

    CONTENT_FIELDS(Base_UI, m_Time_Anim, m_BG_Fade, m_Layout_Alert, m_Pos_Target_Name_Tag_Move)
    CONTENT_OPERATIONS(UI_Rename_Character, Base_UI, _Btn_Confirm_OnClick)

private:
    void Leave();
    void Fade(float from, float to, std::function<void()> then);

    Ref<Text_Field> m_Input_Field;
    Type_Skin_Player m_Skin = 0;
    std::function<void()> m_Action_Close;
    Tween m_Tween_Fade;
    bool m_Is_Lock_Click = false;
};
