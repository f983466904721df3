#pragma once
#include "engine/sound/sound_source.h"
#include "game/objects/taps/base_click.h"

/// An hourglass: a tap turns it over, also while its sand still runs.
class Sand_Clock_Click : public Base_Click
{
public:
    Sand_Clock_Click() { m_Is_Skip_Save_Data = true; }
    std::string m_Sound_Name;

    CONTENT_FIELDS(Base_Click, m_Sound_Name)

    void On_Item_Click() override;
    void On_Ready_Update_UI(bool) override {}
    void Disable() override { m_AudioSource.Stop(); }

private:
    Sound_Source m_AudioSource;
};
