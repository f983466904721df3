#pragma once
#include "engine/sound/sound_source.h"
#include "game/objects/taps/base_click.h"

/// A gas cooker: a pan that is put on it lights it, one that is taken off puts it out, and so do its knobs.
class Auto_Cook_Controller : public Base_Click
{
public:
    Auto_Cook_Controller() { m_Status_Object_Default = Status_Object::Off; }

    void On_Ready_Update_UI(bool is_from_click) override;
    void Child_Landed(Base_Object& child) override;
    void Child_Lifted(Base_Object& child) override;
    void Disable() override { m_AudioSource.Stop(); }

private:
    void Update_State_Sound();
    void Update_Cooking();
    Sound_Source m_AudioSource;
    Tween m_Tween_Delay_Sound;
};
