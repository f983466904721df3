#pragma once
#include "game/props/shared/liquids/water_tap_controller.h"

class Bathtub_Controller;

/// A shower: its spray is seen and heard, and the tub below it fills.
class Shower_Controller : public WaterTap_Controller
{
public:
    Shower_Controller() { m_Sound_Loop = "Shower Loop"; }
    Ref<Outline> m_Plug; ///< of a tub with its own tap: pulled there, it drains

    CONTENT_FIELDS(WaterTap_Controller, m_Plug)

    void On_Item_Click() override;
    void On_Ready_Update_UI(bool is_from_click) override;
    void Turn_Off(); ///< the tub runs dry: it stops at once
    void Set_Bathtub(Bathtub_Controller& tub); ///< the tub says which it is

private:
    void Fall_Into_Tub();
    Ref<Bathtub_Controller> m_Bathtub_Controller;
    Ref<Particles> m_Spray;
    Tween m_Tween_Delay_Bathtub;
};
