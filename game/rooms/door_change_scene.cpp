#include "game/rooms/door_change_scene.h"

#include "game/ads/ads_controller.h"
#include "game/core/my_utils.h"
#include "game/core/places.h"
#include "game/flow/scenes.h"
#include "game/flow/travel.h"
#include "game/rooms/house_controller.h"
#include "game/rooms/room_camera.h"
#include "game/saved/data_saved.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Door_Change_Scene_OnClick)

bool Door_Change_Scene_OnClick::Get_Leads_Somewhere() const
{
    return m_Type_House != Type_House::Total && Find_Scene(My_Utils::Convert_Type_House_To_Type_Scene(m_Type_House));
}

/// The door itself may be gone when the way is clear.
static void Go_To(Type_House there)
{
    auto [house, floor] = My_Utils::Get_House_And_Floor(there);
    Travel(My_Utils::Convert_Type_House_To_Type_Scene(there), {.action = Get_Action_To(house), .on_leave = [house, floor] {
        DataSaved::Set_Prev_Floor_Of_House(DataSaved::Get_Current_Floor_Of_House(house));
        DataSaved::Set_Current_Floor_Of_House(house, floor);
    }});
}

void Door_Change_Scene_OnClick::On_Item_Click()
{
    if (m_Is_Lock_Clicks) return;
    Update_Status_Lock_Click();
    if (!Get_Leads_Somewhere()) return Refuse(Get_Base_Object());
    Play_Sound(m_Sound);

    // The view is remembered for this floor now, and not again when the room is gone.
    if (House_Controller::Instance && House_Controller::Instance->m_Camera_Movement) {
        Camera_Movement& camera = *House_Controller::Instance->m_Camera_Movement;
        camera.Save_Data_Camera();
        camera.Set_Lock_Save_Postion_Cam();
    }
    auto [house, floor] = My_Utils::Get_House_And_Floor(m_Type_House);
    if (m_Pos_Camera) DataSaved::Set_Position_Camera(house, floor, {m_Pos_Camera->x, m_Pos_Camera->y, 0});
    Go_To(m_Type_House);
    if (size_t version = m_Event.find('*'); version != std::string::npos)
        Firebase_Event::Log_Event_With_String(std::string(m_Event).replace(version, 1, Firebase_Event::Get_Version()));
}
