#include "game/objects/object_restore.h"
#include "game/objects/object_template.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_manager.h"

Base_Object* House_Controller::Add_New_Item(const New_Item& item)
{
    Data_Manager* room = Data_Manager::Instance.Get();
    Base_Object* object = room ? Spawn_Object(item.key, nullptr, item.place) : nullptr;
    if (!object) return nullptr;
    if (item.by == New_Item_By::Foot) object->Get_Wrapper()->Set_Position(item.place + Vec2{0, object->Get_Foot_To_Wrapper().y});
    if (!room->Check_Contain_Key(item.key)) room->Save_Model_Tile_Object(item.key, object->Get_Model_Tile_Object());
    room->Set_Object_Position(item.key, object->Get_Wrapper()->Position());
    if (item.colour) room->Set_Object_Color(item.key, *item.colour);
    if (!item.layer.empty()) room->Set_Sorting_Layer(item.key, std::string(item.layer));
    object->Get_Restore().m_Is_Create_From_New = item.then;
    return object;
}
