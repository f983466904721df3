#include "game/props/mall/elevator.h"

#include "game/core/places.h"
#include "game/core/root_global.h"
#include "game/flow/root_manager.h"
#include "game/objects/drag_service.h"
#include "game/rooms/carried_person.h"
#include "game/saved/data_manager.h"
#include "game/sound/sound_manager.h"

#include <algorithm>

REGISTER_COMPONENT(Elevator_Manager)
REGISTER_COMPONENT(Btn_Elevator_Controller)

void Elevator_Manager::First_Frame()
{
    Show_Floor(Data_Manager::Instance->Get_Type_House());
    RootGlobal::Instance->m_Live_Data_Load_Done.Listen(*this, [this](bool) { Arrive(); });
}

void Elevator_Manager::Show_Floor(Type_House house)
{
    const Place& place = *Find_Place(house);
    auto below = std::ranges::count_if(All_Places(), [&](auto& other) { return other.town == place.town && other.house < house; });
    for (size_t i = 0; i < list_Stage_Btn_On.size(); ++i) list_Stage_Btn_On[i]->Set_Active(i == size_t(below));
}

void Elevator_Manager::Set_Open(bool is_Open)
{
    auto* door = Get_Component<Base_Click>();
    if (door && door->Get_Is_Open() != is_Open) door->Set_Status_Object(is_Open ? Status_Object::On : Status_Object::Off);
}

void Elevator_Manager::Action_Click_Btn_Elevator(Type_House there)
{
    RootManager::Instance->is_Change_Scenes_When_Click_Elevator = true;
    Show_Floor(there);
    Set_Open(false);
}

void Elevator_Manager::Arrive()
{
    if (!std::exchange(RootManager::Instance->is_Change_Scenes_When_Click_Elevator, false)) return;
    SoundManager::Instance->PlaySound("Mall_Elevator_Arrives");
    Set_Open(true);
    m_Obj_Light_Elevator->Set_Active(true);
    do_Open_Light = Call_Later(*this, 1, [this] { m_Obj_Light_Elevator->Set_Active(false); }, Follows::Real_Time);
}

void Btn_Elevator_Controller::On_Item_Click()
{
    if (RootManager::Instance->is_Change_Scenes_When_Click_Elevator || !Get_Leads_Somewhere()) return;
    Drag_Service::Get().Set_Is_Lock_Move_Obj_When_Prepare_Change_Scene();
    SoundManager::Instance->PlaySound("ElevatorOldButtonTap");
    elevator_Manager->Action_Click_Btn_Elevator(m_Type_House);
    do_Delay_Load_Scenes = Call_Later(*this, time_Delay_Change_Scenes, [this] {
        for (Base_Object* surface : elevator_Manager->Get_Base_Object().Get_All_Obj_Sub()) Carried_Person::Ride(*surface, m_Type_House);
        Door_Change_Scene_OnClick::On_Item_Click();
    }, Follows::Real_Time);
}
