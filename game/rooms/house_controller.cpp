#include "game/rooms/house_controller.h"

#include "game/core/root_global.h"
#include "game/objects/object_restore.h"
#include "game/objects/object_template.h"
#include "game/rooms/carried_person.h"
#include "game/rooms/lost_things.h"
#include "game/rooms/room_camera.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"

/// So much the room moves up when the character panel opens below it.
static constexpr float Panel_Height = 4.6f;

void House_Controller::First_Frame()
{
    DataSaved::Set_Curr_Type_House(m_Type_House);
    RootGlobal::Instance->m_Live_Data_Load_Done.Listen(*this, [this](bool) {
        Carried_Person::Arrive(m_Type_House);
        Lost_Things::Bring_Back();
    });
}

bool House_Controller::Check_Is_Skip_On_Mouse_Down(Vec2 point) const
{
    return std::ranges::any_of(m_Skip_Drag_Colliders, [point](auto& area) { return area.Contains(point); });
}

void House_Controller::Move_Up_Room(std::function<void()> on_move_end)
{
    m_Camera_Movement->Move_Cam(-Panel_Height, std::move(on_move_end));
}
void House_Controller::Move_Down_Down(std::function<void()> on_move_end) { m_Camera_Movement->Move_Cam(0, std::move(on_move_end)); }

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
