#include "game/objects/movables/base_object_multi_state.h"

REGISTER_COMPONENT(Base_Object_Multi_State)

void Base_Object_Multi_State::Show_Status(Status_Object status)
{
    Base_Object::Show_Status(status);
    m_Status_Object = status;
}

Mark Base_Object_Multi_State::Get_Point_Check_Inside_Object() const
{
    return Pick(m_Point_Check_Inside_Object_Open, Base_Object::Get_Point_Check_Inside_Object());
}

Mark Base_Object_Multi_State::Get_Trans_Pos_Top_Right(const Role_List& roles) const
{
    return Pick(m_Pos_Top_Right_Open, Base_Object::Get_Trans_Pos_Top_Right(roles));
}

Mark Base_Object_Multi_State::Get_Trans_Pos_Bottom_Left(const Role_List& roles) const
{
    return Pick(m_Pos_Bottom_Left_Open, Base_Object::Get_Trans_Pos_Bottom_Left(roles));
}
