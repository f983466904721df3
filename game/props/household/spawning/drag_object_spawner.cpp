#include "game/props/household/spawning/drag_object_spawner.h"

#include "game/rooms/house_controller.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved_object.h"

REGISTER_COMPONENT(Drag_Object_Spawner)

Base_Object* Drag_Object_Spawner::Take_Off(Vec2 finger)
{
    if (m_Is_Lock_Spawn || !m_Key_Spawner || !House_Controller::Instance || Distance(finger, m_Spawn_Pos.Position()) > m_Reach) return nullptr;
    auto key = DataSaved_Object::Get_New_Key(Type_Object(*m_Key_Spawner), 0);
    if (!key) return nullptr;
    if (Data_Global_Manager::Instance) Data_Global_Manager::Instance->Clear_Data_Object(*key); // of an earlier one of that number
    Base_Object* piece = House_Controller::Instance->Add_New_Item(*key, finger, true, false);
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    if (piece && holder) piece->Join_Holder(*holder); // should the game end now, it lies beside its box
    return piece;
}
