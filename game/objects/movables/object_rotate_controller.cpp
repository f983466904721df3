#include "game/objects/movables/object_rotate_controller.h"

REGISTER_COMPONENT(Object_Rotate_Controller)

bool Object_Rotate_Controller::Get_Is_Leaning_In_Hand() const
{
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    return holder && holder->Get_Is_Character() && Get_Base_Object().Get_Is_Type_Base_Object(Type_Base_Object::Is_Object_Rotation);
}

void Object_Rotate_Controller::Init_Create_Data()
{
    if (Get_Is_Leaning_In_Hand()) Get_Base_Object().Get_Wrapper()->Set_Local_Angle(m_Angle);
}

void Object_Rotate_Controller::Play_Moving_Event() { Get_Base_Object().Play_Anim_Rotation(m_Angle, m_Speed, {}, true); }

void Object_Rotate_Controller::Play_Drop_Event()
{
    Get_Base_Object().Play_Anim_Rotation(Get_Is_Leaning_In_Hand() ? m_Angle : 0, m_Speed, {}, true);
}
