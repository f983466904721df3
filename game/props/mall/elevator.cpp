#include "game/props/mall/elevator.h"

#include "game/core/places.h"
#include "game/core/root_global.h"
#include "game/flow/root_manager.h"
#include "game/flow/scene_loader.h"
#include "game/objects/drag_service.h"
#include "game/rooms/carried_person.h"
#include "game/saved/data_manager.h"
#include "game/sound/sound_manager.h"

#include <algorithm>

REGISTER_COMPONENT(Elevator_Manager)
REGISTER_COMPONENT(Btn_Elevator_Controller)

static constexpr float Time_Delay_Change_Scenes = 1.2f;
static constexpr float Longest_Ride = 10; ///< then it can be called again, should the other floor not open

void Elevator_Manager::Create() { Carried_Person::Ride(Get_Base_Object()); }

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

bool Elevator_Manager::Action_Click_Btn_Elevator(Type_House there)
{
    if (m_Tween_Ride.Is_Running()) return false;
    m_Tween_Ride = Call_Later(*this, Longest_Ride, [] {});
    Show_Floor(there);
    Set_Status_Light_Elevator();
    auto& door = *Get_Component<Base_Click>();
    if (door.Get_Status() == Status_Object::On) door.Set_Status_Object(Status_Object::Off);
    door.Set_Skip_Click(Longest_Ride);
    return true;
}

void Elevator_Manager::Stay()
{
    m_Tween_Ride.Kill();
    Show_Floor(Data_Manager::Instance->Get_Type_House());
    Get_Component<Base_Click>()->Set_Skip_Click(0);
    Arrive();
}

void Elevator_Manager::Arrive()
{
    if (!std::exchange(RootManager::Instance->is_Change_Scenes_When_Click_Elevator, false)) return;
    SoundManager::Instance->PlaySound("Mall_Elevator_Arrives");
    Get_Component<Base_Click>()->Set_Status_Object(Status_Object::On); // also when they were left open here
    Set_Status_Light_Elevator();
}

void Elevator_Manager::Set_Status_Light_Elevator()
{
    constexpr float shines = 1;
    m_Obj_Light_Elevator->Set_Active(true);
    m_Open_Light = Call_Later(*this, shines, [this] { m_Obj_Light_Elevator->Set_Active(false); }, Follows::Real_Time);
}

void Btn_Elevator_Controller::On_Item_Click()
{
    if (!Get_Leads_Somewhere() || !elevator_Manager->Action_Click_Btn_Elevator(m_Type_House)) return;
    Drag_Service::Get().Set_Is_Lock_Move_Obj_When_Prepare_Change_Scene();
    Press("ElevatorOldButtonTap");
    Get_Base_Object().Show_Status(Status_Object::On);
    m_Delay_Load_Scenes = Call_Later(*this, Time_Delay_Change_Scenes, [this] {
        if (LoadSceneManager::Instance->Is_Loading()) return; // the player has left another way
        RootManager::Instance->is_Change_Scenes_When_Click_Elevator = true;
        Go();
    }, Follows::Real_Time);
}

void Btn_Elevator_Controller::Stay()
{
    Door_Change_Scene_OnClick::Stay();
    elevator_Manager->Stay();
}
