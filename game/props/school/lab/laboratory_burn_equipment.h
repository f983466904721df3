#pragma once
#include "engine/rig/clip_player.h"
#include "engine/sound/sound_source.h"
#include "game/objects/taps/base_click.h"

/// A gas burner: lit, it heats the flask that stands on it. It goes out when that is taken off, and is off when the room opens.
class Laboratory_Burn_Equipment : public Base_Click
{
public:
    Laboratory_Burn_Equipment()
    {
        m_Is_Skip_Save_Data = true;
        m_Status_Object_Default = Status_Object::Off;
    }
    std::string m_Sound_On = "Candle_On", m_Sound_Off = "Candle_Off", m_Sound_Loop = "Burner_Loop";

    CONTENT_FIELDS(Base_Click, m_Sound_On, m_Sound_Off, m_Sound_Loop)

    void On_Ready_Update_UI(bool is_from_click) override;
    void Contents_Changed() override;
    void Disable() override { m_AudioSource.Stop(); }
    void Check_Fire_Anim(); ///< lit, it heats what stands on it

private:
    bool m_Has_Flask = false;
    Sound_Source m_AudioSource;
};
