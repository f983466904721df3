#include "game/rooms/elevator_2_floors.h"

#include "game/drag/base_drag_and_drop.h"
#include "game/flow/sound_manager.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_manager.h"

REGISTER_COMPONENT(Elevator_2_Floors)

static constexpr float Doors_Shut = 0.5f, Ride = 2;

void Elevator_2_Floors::First_Frame()
{
    Door_Change_Scene_OnClick::First_Frame();
    Play(m_Name_Open);
    Show_Button(true);
    m_Tween_Ride = Call_Later(*this, Doors_Shut, [this] { Show_Button(false); });
}

void Elevator_2_Floors::On_Item_Click()
{
    if (m_Is_In_Use) return;
    if (!Get_Leads_Somewhere()) return Door_Change_Scene_OnClick::On_Item_Click();
    m_Is_In_Use = true;
    Show_Button(true);
    for (const char* sound : {"ElevatorOldButtonTap", "ElevatorOldDoorsClose"})
        if (SoundManager::Instance) SoundManager::Instance->PlaySound(sound);
    if (Base_Drag_And_Drop::Instance) Base_Drag_And_Drop::Instance->Set_Is_Lock_Move_Obj_When_Prepare_Change_Scene();
    Play(m_Name_Close);
    m_Tween_Ride.Kill();
    m_Tween_Ride = Call_Later(*this, Doors_Shut, [this] {
        Play(m_Name_Change_Floor_Anim);
        m_Tween_Ride = Call_Later(*this, Ride, [this] {
            Take_Along();
            Door_Change_Scene_OnClick::On_Item_Click();
        });
    });
}

void Elevator_2_Floors::Take_Along()
{
    Base_Object& cabin = m_Obj_Connect ? *m_Obj_Connect : Get_Base_Object();
    if (Data_Global_Manager::Instance)
        Data_Global_Manager::Instance->Set_Has_Data_When_Change_Scene(!cabin.Get_All_Character().empty());
    if (!Data_Manager::Instance || m_All_House_Has_Key_Elevator.empty()) return;
    cabin.Save_Data();
    auto record = Data_Manager::Instance->Get_Data_Model_Tile_Object(cabin.Get_Key());
    if (record) Data_Manager::Instance->Save_Model_Tile_Object_Multi_House(cabin.Get_Key(), *record, m_All_House_Has_Key_Elevator);
}

void Elevator_2_Floors::Show_Button(bool is_Lit)
{
    for (auto& node : m_CongTac_On)
        if (node) node->Set_Active(is_Lit);
    for (auto& node : m_CongTac_Off)
        if (node) node->Set_Active(!is_Lit);
}

void Elevator_2_Floors::Play(const std::string& clip)
{
    auto* rig = Get_Component<Clip_Player>();
    if (rig && rig->Length_Of(clip) > 0) rig->Play(clip, false);
}
