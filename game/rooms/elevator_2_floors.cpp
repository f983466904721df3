#include "game/rooms/elevator_2_floors.h"

#include "game/objects/drag_service.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_manager.h"
#include "game/saved/saved_world.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Elevator_2_Floors)

void Elevator_Cabin::Share()
{
    Data_Manager* room = Data_Manager::Instance.Get();
    if (!room || m_All_House_Has_Key_Elevator.empty()) return;
    Base_Object& cabin = Get_Base_Object();
    cabin.Save_Data();
    if (auto record = room->Get_Data_Model_Tile_Object(cabin.Get_Key()))
        room->Save_Model_Tile_Object_Multi_House(cabin.Get_Key(), *record, m_All_House_Has_Key_Elevator);
}

/// It is on this floor now, and no longer on any other.
void Elevator_Cabin::Child_Taken(Base_Object& child)
{
    Saved_World::Together together;
    std::vector<Base_Object*> gone = child.Get_All_In_It(Base_Object::Which::All);
    gone.push_back(&child);
    for (Type_House house : m_All_House_Has_Key_Elevator) {
        if (Data_Manager::Instance && house == Data_Manager::Instance->Get_Type_House()) continue;
        for (Base_Object* object : gone) House_Maps::Get(house).Remove(To_Text(object->Get_Key()));
        House_Maps::Changed(house);
    }
    Share();
}

static constexpr float Doors_Shut = 0.5f, Ride = 2;

void Elevator_2_Floors::First_Frame()
{
    Door_Change_Scene_OnClick::First_Frame();
    Node& cabin = m_Obj_Connect ? m_Obj_Connect->Get_Node() : Get_Node();
    if (!cabin.Get_Component<Elevator_Cabin>()) cabin.Add<Elevator_Cabin>().m_All_House_Has_Key_Elevator = m_All_House_Has_Key_Elevator;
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
    Play_Sound("ElevatorOldButtonTap");
    Play_Sound("ElevatorOldDoorsClose");
    Drag_Service::Get().Set_Is_Lock_Move_Obj_When_Prepare_Change_Scene();
    Play(m_Name_Close);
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
    if (auto* shared = cabin.Get_Component<Elevator_Cabin>()) shared->Share();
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
