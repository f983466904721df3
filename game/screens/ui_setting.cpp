#include "game/screens/ui_setting.h"

#include "engine/draw/sprite.h"
#include "game/ads/ads_controller.h"
#include "game/flow/sound_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"
#include "game/screens/language.h"

REGISTER_COMPONENT(UI_Setting)
REGISTER_COMPONENT(Language_Dropdown)

void UI_Setting::Open_UI(std::function<void()> on_close)
{
    m_Action_Close = std::move(on_close);
    Open_UI();
}

void UI_Setting::OnReadyOpenUI()
{
    Show_Switches();
    m_Is_Lock_Click = true;
    m_BG_Fade->Set_Alpha(0);
    m_Layout_Delete->Set_Position(m_Pos_Start_Anim_Layout.Position());
    Slide(m_Pos_End_Anim_Layout, 1, [this] { m_Is_Lock_Click = false; });
    Ads_Controller::Show_Banner();
}

/// The background is drawn at the darkness that it shall reach.
void UI_Setting::Slide(const Mark& to, float alpha, std::function<void()> then)
{
    m_Tween_Fade.Kill();
    m_Tween_Board.Kill();
    m_Tween_Fade = Tween_Value(*this, 1 - alpha, alpha, m_Time_Anim, [this](float a) { m_BG_Fade->Set_Alpha(a); },
                               {.ease = Ease::Linear, .on_complete = std::move(then)});
    Vec2 local = m_Layout_Delete->Parent()->To_Local(to.Position());
    m_Tween_Board = Move_Local(*m_Layout_Delete, local, m_Time_Anim, {.ease = Ease::In_Out_Back});
}

void UI_Setting::Show_Switches()
{
    bool music = DataSaved::Get_Status_Music(), sound = DataSaved::Get_Status_Sound();
    m_Ic_On_Music->Set_Active(music);
    m_Ic_Off_Music->Set_Active(!music);
    m_Ic_On_Sound->Set_Active(sound);
    m_Ic_Off_Sound->Set_Active(!sound);
}

void UI_Setting::_Btn_Music_OnClick()
{
    Play_Click_Sound();
    DataSaved::Set_Status_Music(!DataSaved::Get_Status_Music());
    SoundManager::Instance->ChangeMusicVolumeState();
    Show_Switches();
}

/// The click comes last, so that it is heard when sound has just been switched on.
void UI_Setting::_Btn_Sound_OnClick()
{
    DataSaved::Set_Status_Sound(!DataSaved::Get_Status_Sound());
    SoundManager::Instance->ChangeSoundVolumeState();
    Play_Click_Sound();
    Show_Switches();
}

void UI_Setting::_Btn_Close_OnClick()
{
    if (m_Is_Lock_Click) return;
    Play_Click_Sound();
    m_Is_Lock_Click = true;
    Slide(m_Pos_Start_Anim_Layout, 0, [this] {
        Ads_Controller::Hide_Banner();
        if (auto then = std::exchange(m_Action_Close, {})) then();
        Close_UI();
    });
}

void Language_Dropdown::OnReadyOpenUI()
{
    Global_Canvas::Instance->m_UI_Setting->Get_Node().Set_Active(false);
    Update_All_BG_Btn();
}

void Language_Dropdown::Perpare_Before_Close_UI() { Global_Canvas::Instance->m_UI_Setting->Get_Node().Set_Active(true); }

void Language_Dropdown::_Btn_English_OnCLick()
{
    Play_Click_Sound();
    Language_Manager::Instance->UseEnglish();
    Update_All_BG_Btn();
}

void Language_Dropdown::_Btn_Vietnamese_OnCLick()
{
    Play_Click_Sound();
    Language_Manager::Instance->UseVietNamese();
    Update_All_BG_Btn();
}

void Language_Dropdown::Update_All_BG_Btn()
{
    bool vietnamese = Language_Manager::Current_Language() == "Vietnamese";
    m_Bg_Btn_English->Set_Active(!vietnamese);
    m_Bg_Btn_Vietnamese->Set_Active(vietnamese);
}
