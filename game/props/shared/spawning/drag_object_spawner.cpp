#include "game/props/shared/spawning/drag_object_spawner.h"

#include "game/rooms/house_controller.h"
#include "game/saved/data_saved_object.h"

REGISTER_COMPONENT(Drag_Object_Spawner)

Base_Object* Drag_Object_Spawner::Take_Off(Vec2 finger)
{
    bool is_beside = m_Spawn_Pos && Distance(finger, m_Spawn_Pos.Position()) > m_Reach;
    if (m_Is_Lock_Spawn || !m_Key_Spawner || !House_Controller::Instance || is_beside) return nullptr;
    auto key = DataSaved_Object::Get_New_Key(Type_Object(*m_Key_Spawner), 0);
    if (!key) return nullptr;
    DataSaved_Object::Clear_Data_Object(*key); // of an earlier one of that number
    return House_Controller::Instance->Add_New_Item({.key = *key, .place = finger});
}
