#pragma once
#include "game/props/shared/liquids/water_tap_controller.h"

/// A machine with several taps, one for each drink. They are heard as one, as long as any of them runs.
class WaterVendingMachine : public Object_Companion
{
public:
    void Notify_Check_State_Sound();
    void Disable() override { m_AudioSource.Stop(); }

private:
    Sound_Source m_AudioSource;
};

/// One of its taps, and the button for it.
class WaterVendingButton : public WaterTap_Controller
{
public:
    WaterVendingButton()
    {
        m_Sound_Loop.clear();
        m_Sound_Status_Open = "Drinkswitch_On";
        m_Sound_Status_Close = "Drinkswitch_Off";
    }

    void On_Ready_Update_UI(bool is_from_click) override;
};
