#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/screens/base_ui.h"

/// Sound, music and language. A board that drops in from above.
class UI_Setting : public Base_UI
{
public:
    float m_Time_Anim = 0.5f;
    Ref<Sprite> m_BG_Fade;
    Mark m_Pos_Start_Anim_Layout, m_Pos_End_Anim_Layout;
    Ref<Node> m_Layout_Delete; ///< the board
    Ref<Node> m_Ic_On_Music, m_Ic_Off_Music, m_Ic_On_Sound, m_Ic_Off_Sound;

    using Base_UI::Open_UI;
    void Open_UI(std::function<void()> on_close);
    void OnReadyOpenUI() override;

    void _Btn_Music_OnClick();
    void _Btn_Sound_OnClick();
    void _Btn_Close_OnClick() override;

    CONTENT_FIELDS(Base_UI, m_Time_Anim, m_BG_Fade, m_Pos_Start_Anim_Layout, m_Pos_End_Anim_Layout, m_Layout_Delete,
                   m_Ic_On_Music, m_Ic_Off_Music, m_Ic_On_Sound, m_Ic_Off_Sound)
    CONTENT_OPERATIONS(UI_Setting, Base_UI, _Btn_Music_OnClick, _Btn_Sound_OnClick)

private:
    void Show_Switches();
    void Slide(const Mark& to, float alpha, std::function<void()> then);

    bool m_Is_Lock_Click = false; ///< while the board moves
    std::function<void()> m_Action_Close;
    Tween m_Tween_Board, m_Tween_Fade;
};

/// The list of languages; the chosen one is lit. It takes the place of the settings while it is open.
class Language_Dropdown : public Base_UI
{
public:
    Ref<Node> m_Bg_Btn_English, m_Bg_Btn_Vietnamese;

    void OnReadyOpenUI() override;
    void Perpare_Before_Close_UI() override;
    void _Btn_English_OnCLick();
    void _Btn_Vietnamese_OnCLick();

    CONTENT_FIELDS(Base_UI, m_Bg_Btn_English, m_Bg_Btn_Vietnamese)
    CONTENT_OPERATIONS(Language_Dropdown, Base_UI, _Btn_English_OnCLick, _Btn_Vietnamese_OnCLick)

private:
    void Update_All_BG_Btn();
};
