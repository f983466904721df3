#include "game/props/school/towel_controller.h"

#include "game/objects/collider_drag_object.h"

REGISTER_COMPONENT(Towel_Controller)

void Towel_Controller::Set_State(State state)
{
    constexpr Status_Object shown[] = {Status_Object::On, Status_Object::Off, Status_Object::Status_1};
    const Ref<Outline>* drawn[] = {&m_Towel_Close_Collider, &m_Towel_Open_Collider, &m_Towel_Hang_Collider};
    Base_Object& towel = Get_Base_Object();
    towel.Show_Status(shown[int(state)]);
    if (auto& outline = *drawn[int(state)]) towel.m_Collider_Drag_Object->m_Collider->m_Polygon = outline->m_Polygon;
}
