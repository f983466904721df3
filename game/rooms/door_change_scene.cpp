#include "game/rooms/door_change_scene.h"

#include "game/ads/ad_locks.h"
#include "game/analytics/events.h"
#include "game/core/my_utils.h"
#include "game/core/places.h"
#include "game/flow/scenes.h"
#include "game/flow/travel.h"
#include "game/objects/drag_service.h"
#include "game/rooms/carried_person.h"
#include "game/rooms/house_controller.h"
#include "game/rooms/room_camera.h"
#include "game/saved/data_saved.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Door_Change_Scene_OnClick)

bool Door_Change_Scene_OnClick::Get_Leads_Somewhere() const
{
    if (m_Type_House == Type_House::Total || Ads_House_Manager::Check_Is_Locked(Get_Base_Object())) return false;
    return bool(Find_Scene(My_Utils::Convert_Type_House_To_Type_Scene(m_Type_House)));
}

void Door_Change_Scene_OnClick::On_Item_Click()
{
    if (m_Is_Lock_Clicks) return;
    Update_Status_Lock_Click();
    if (Get_Leads_Somewhere()) Open_And_Go();
    else Refuse(Get_Base_Object());
}

void Door_Change_Scene_OnClick::Open_And_Go(Base_Object* person)
{
    constexpr float is_seen_open = 1;
    Base_Object& door = Get_Base_Object();
    if (door.m_Pictures_By_Status.empty()) return Go(0, person); // stairs
    door.Show_Status(Status_Object::On);
    Go(is_seen_open, person);
}

void Door_Change_Scene_OnClick::Stay()
{
    Drag_Service::Get().Set_Is_Lock_Move_Obj_When_Prepare_Change_Scene(false);
    Get_Base_Object().Show_Status(Status_Object::Off);
}

void Door_Change_Scene_OnClick::Go(float seconds_before, Base_Object* person)
{
    auto on_leave = [there = m_Type_House, view = m_Pos_Camera, person = Ref<Base_Object>(person)] {
        if (person) Carried_Person::Leave(*person, there);
        // The view is remembered for this floor now, and not again when the room is gone.
        if (House_Controller::Instance && House_Controller::Instance->m_Camera_Movement) {
            Camera_Movement& camera = *House_Controller::Instance->m_Camera_Movement;
            camera.Save_Data_Camera();
            camera.Set_Lock_Save_Postion_Cam();
        }
        auto [house, floor] = My_Utils::Get_House_And_Floor(there);
        if (view) DataSaved::Set_Position_Camera(house, floor, {view->x, view->y, 0});
        DataSaved::Set_Prev_Floor_Of_House(DataSaved::Get_Current_Floor_Of_House(house));
        DataSaved::Set_Current_Floor_Of_House(house, floor);
    };
    const bool is_leaving = Travel(My_Utils::Convert_Type_House_To_Type_Scene(m_Type_House),
                                   {.action = Get_Action_To(My_Utils::Get_House_And_Floor(m_Type_House).house),
                                    .until_ad = seconds_before,
                                    .on_leave = on_leave,
                                    .on_refused = [door = Ref<Door_Change_Scene_OnClick>(this)] {
        if (door) door->Stay();
    }});
    if (!is_leaving) return; // they are under way already
    Play_Sound(m_Sound);
    if (!m_Event.empty()) Log(m_Event);
}
