#include "game/props/household/music/old_music_player_controller.h"

#include "engine/time/clock.h"

REGISTER_COMPONENT(OldMusicPlayerController)

void OldMusicPlayerController::On_Item_Click()
{
    Status_Object before = Get_Status();
    Base_Click::On_Item_Click();
    if (Get_Status() == before) return;
    for (auto& other : m_All_Music_Players)
        if (auto* player = other ? other->Get_Component<OldMusicPlayerController>() : nullptr) player->Force_Item_Click();
}

void OldMusicPlayerController::On_Ready_Update_UI(bool is_From_Click)
{
    bool is_Playing = Get_Status() == Status_Object::On;
    if (musicFXAnimation) musicFXAnimation->Set_Active(is_Playing);
    Play_Anim_Music(is_Playing);
    if (is_Playing) {
        m_AudioSource.Play(m_Sound_Name, true);
        Start_Effect(is_From_Click);
    } else {
        m_AudioSource.Stop();
        Stop_Effect();
    }
}

void OldMusicPlayerController::Play_Anim_Music(bool is_Playing)
{
    m_Tween_Scale_X.Kill();
    m_Tween_Scale_Y.Kill();
    if (!m_Icon) return;
    m_Icon->Set_Local_Scale(1);
    if (!is_Playing) return;
    auto pulse = [&](auto scale) {
        return scale(*m_Icon, Random_Float(1.05f, 1.08f), Random_Float(0.4f, 0.7f),
                     {.ease = Ease::Linear, .loops = Endless, .loop = Loop::Back_And_Forth});
    };
    using Scale = Tween (*)(Node&, float, float, Tween_Settings);
    m_Tween_Scale_X = pulse(Scale(Scale_X));
    m_Tween_Scale_Y = pulse(Scale(Scale_Y));
}

void OldMusicPlayerController::Disable()
{
    m_Tween_Scale_X.Kill();
    m_Tween_Scale_Y.Kill();
    m_AudioSource.Stop();
}
