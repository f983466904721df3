#pragma once
#include "game/props/shared/liquids/water_tap_controller.h"

/// What a chemical does when it gets hot.
NAMED_ENUM(Type_Reaction, Explode, Evaporation, Overflow)

/// A big flask of the lab. It runs at a tap, or when a vessel is put below its spout, until that is full or gone.
class Chemical_Flask_Controller : public WaterTap_Controller
{
public:
    Chemical_Flask_Controller()
    {
        m_Is_Skip_Save_Data = true;
        m_Is_Chemical = true;
        m_Delay = 0.5f;
    }
    Type_Reaction m_Reaction = Type_Reaction::Explode;

    CONTENT_FIELDS(WaterTap_Controller, m_Reaction)

    void Child_Landed(Base_Object& vessel) override;
    void Contents_Changed() override;
    void Turn_Off();

private:
    Tween m_Tween_Delay_Start;
};
