#include "game/rooms/elevator_2_floors.h"

#include "game/core/root_global.h"
#include "game/objects/drag_service.h"
#include "game/objects/object_motion.h"
#include "game/rooms/carried_person.h"
#include "game/saved/data_manager.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Elevator_2_Floors)

static constexpr float Doors_Shut = 0.5f, Ride = 2;

void Elevator_2_Floors::Create()
{
    if (!Data_Manager::Instance) return;
    if (Data_Manager::Instance->Get_Type_House() == m_Type_House) m_Type_House = m_Upper_Floor, m_Way = "up";
    Carried_Person::Ride(Get_Base_Object());
}

void Elevator_2_Floors::First_Frame()
{
    Door_Change_Scene_OnClick::First_Frame();
    Show_Button(true);
    RootGlobal::Instance->m_Live_Data_Load_Done.Listen(*this, [this](bool) { Open_Doors(); }); // before the player's eyes
}

void Elevator_2_Floors::Open_Doors()
{
    Play("open");
    m_Tween_Ride = Call_Later(*this, Doors_Shut, [this] { Show_Button(false); });
}

void Elevator_2_Floors::Stay()
{
    Door_Change_Scene_OnClick::Stay();
    m_Is_In_Use = false;
    Open_Doors();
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
    Play("close");
    m_Tween_Ride = Call_Later(*this, Doors_Shut, [this] {
        Play(m_Way);
        m_Tween_Ride = Call_Later(*this, Ride, [this] { Go(); });
    });
}

void Elevator_2_Floors::Child_Landed(Base_Object& rider)
{
    constexpr float seconds = 0.2f;
    const Rect floor = Get_Base_Object().m_Collider_Can_Move->Bounds();
    const float room = std::max((floor.Size().x - rider.Get_Width()) / 2, 0.f), foot = rider.Get_Pos_Foot().x;
    const float way = std::clamp(foot, floor.Centre().x - room, floor.Centre().x + room) - foot;
    if (way == 0) return;
    Node& wrapper = *rider.Get_Wrapper();
    rider.Get_Motion().Will_Rest_At(wrapper.Position() + Vec2{way, 0});
    rider.Save_Data();
    m_Tween_Step = Move_X(wrapper, wrapper.Position().x + way, seconds);
}

void Elevator_2_Floors::Show_Button(bool is_lit)
{
    for (auto& node : m_CongTac_On)
        if (node) node->Set_Active(is_lit);
    for (auto& node : m_CongTac_Off)
        if (node) node->Set_Active(!is_lit);
}

void Elevator_2_Floors::Play(std::string_view clip)
{
    auto* rig = Get_Component<Clip_Player>();
    if (rig && rig->Length_Of(clip) > 0) rig->Play(clip, false);
}
