#include "game/props/school/lab/chemical_flask_controller.h"

REGISTER_COMPONENT(Chemical_Flask_Controller)

void Chemical_Flask_Controller::Child_Landed(Base_Object&)
{
    constexpr float once_it_stands = 0.125f;
    m_Tween_Delay_Start = Call_Later(*this, once_it_stands, [this] {
        if (Get_Base_Object().Is_Has_Child() && Get_Status() != Status_Object::On) Set_Status_Object(Status_Object::On, false);
    });
}

void Chemical_Flask_Controller::Contents_Changed()
{
    if (!Get_Base_Object().Is_Has_Child()) Turn_Off();
}

void Chemical_Flask_Controller::Turn_Off()
{
    m_Tween_Delay_Start.Kill();
    if (Get_Status() == Status_Object::On) Set_Status_Object(Status_Object::Off, false);
}
