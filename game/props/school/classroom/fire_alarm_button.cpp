#include "game/props/school/classroom/fire_alarm_button.h"

REGISTER_COMPONENT(Fire_Alarm_Button)

void Fire_Alarm_Button::On_Ready_Update_UI(bool is_from_click)
{
    Base_Rig_On_Click::On_Ready_Update_UI(is_from_click);
    if (Get_Status() == Status_Object::On) m_Effects.Start(m_Type_Effect, m_Effect_Positions, Get_Node());
    else m_Effects.Stop();
}
