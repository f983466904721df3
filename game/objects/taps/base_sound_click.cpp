#include "game/objects/taps/base_sound_click.h"

#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Base_Sound_Click)

/// A press that is shorter is a tap.
static constexpr float Tap_Time = 0.125f;

void Base_Sound_Click::On_Item_Click()
{
    if (m_Is_Lock_Clicks) return;
    Force_Item_Click();
    if (Particles* effect = Start_Effect()) effect->Set_Looping(false);
    m_Is_Playing_Sound = true;
    Call_Later(*this, Tap_Time, [this] { m_Is_Playing_Sound = false; }, Follows::Real_Time);
    Play_Sound(m_Sound_Name);
}

bool Base_Sound_Click::On_Move_Object()
{
    Call_Later(*this, Tap_Time, [this] {
        if (!m_Is_Playing_Sound) Play_Sound(m_Sound_Taken);
    }, Follows::Real_Time);
    return true;
}
