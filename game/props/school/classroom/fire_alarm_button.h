#pragma once
#include "game/objects/taps/base_rig_on_click.h"
#include "game/props/shared/machines/effect_button_controller.h"

/// Water comes from all sprinklers and the alarm rings, until the next tap. It is quiet whenever the room opens.
class Fire_Alarm_Button : public Base_Rig_On_Click
{
public:
    Fire_Alarm_Button()
    {
        m_Is_Skip_Save_Data = m_Is_Lock_Change_State_Click = m_Is_Loop_Sound = true;
        m_Sound_Name = "Fire_Alarm";
    }
    std::string m_Type_Effect = "Fire_Alarm_Water";
    std::vector<Mark> m_Effect_Positions; ///< the sprinkler heads

    CONTENT_FIELDS(Base_Rig_On_Click, m_Type_Effect, m_Effect_Positions)

    void On_Ready_Update_UI(bool is_from_click) override;

private:
    Effect_Spots m_Effects;
};
