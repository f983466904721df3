#include "game/props/beach/sea/fish_controller.h"

#include "engine/rig/clip_player.h"
#include "engine/time/clock.h"
#include "game/props/beach/sea/pool_controller.h"

REGISTER_COMPONENT(Fish_Controller)

bool Fish_Controller::Get_Is_In_Sea() const
{
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    return holder && holder->Get_Component<Pool_Water>();
}

void Fish_Controller::Init_Create_Data()
{
    if (Get_Is_In_Sea()) Start_Swim();
    else Play_On_Land();
}

void Fish_Controller::End_Drop(Base_Object* holder)
{
    if (holder && !holder->Get_Component<Pool_Water>()) Play_On_Land();
}

void Fish_Controller::Play_Holding_Event() { Stop(); }

void Fish_Controller::Play_On_Land()
{
    Get_Base_Object().Show_Status(Status_Object::Off);
    if (auto* rig = Get_Component<Clip_Player>()) rig->Play(m_Name_Anim_On_Land, true);
}

void Fish_Controller::Start_Swim()
{
    Get_Base_Object().Show_Status(Status_Object::On);
    if (auto* rig = Get_Component<Clip_Player>()) rig->Play("idle", true);
    m_Tween_Delay.Kill();
    m_Tween_Delay = Call_Later(*this, Random_Float(0.3f, 1.1f), [this] { Swim_On(); });
}

void Fish_Controller::Swim_On()
{
    auto* sea = Pool_Controller::Instance.Get();
    if (!sea || sea->m_Path_Parent.empty()) return;
    Vec2 target = sea->m_Path_Parent[size_t(Random_Int(0, int(sea->m_Path_Parent.size())))].Position();
    Node& wrapper = *Get_Base_Object().Get_Wrapper();
    float way = std::abs(target.x - wrapper.Position().x);
    constexpr float turns = 0.5f, shortest = 3;
    Stop();
    m_Tween_Rotate = Turn_To(Get_Node(), target.x > wrapper.Position().x ? 180 : 0, turns); // drawn looking left
    m_Tween_Swimming = Move(wrapper, target, std::max(shortest, Random_Float(0.5f, 1) * way / m_Speed),
                            {.ease = Ease::In_Out_Sine, .delay = turns, .on_complete = [this] { Start_Swim(); }});
}

void Fish_Controller::Stop()
{
    for (Tween* tween : {&m_Tween_Delay, &m_Tween_Rotate, &m_Tween_Swimming}) tween->Kill();
}
