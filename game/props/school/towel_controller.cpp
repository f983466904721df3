#include "game/props/school/towel_controller.h"

#include "game/objects/collider_drag_object.h"

REGISTER_COMPONENT(Towel_Controller)

void Towel_Controller::Set_Is_Open(bool is_Open)
{
    constexpr auto folded = Status_Object::On, open = Status_Object::Off, hanging = Status_Object::Status_1;
    Base_Object& towel = Get_Base_Object();
    Base_Object* holder = towel.Get_Obj_Parent();
    bool is_Hanging = is_Open && holder && holder->Get_Is_Type_Base_Object(Type_Base_Object::Is_Towel_Hanger);
    towel.Show_Status(is_Hanging ? hanging : is_Open ? open : folded);
    const Ref<Outline>& drawn = is_Hanging ? m_Towel_Hang_Collider : is_Open ? m_Towel_Open_Collider : m_Towel_Close_Collider;
    if (drawn) towel.m_Collider_Drag_Object->m_Collider->m_Polygon = drawn->m_Polygon;
}
