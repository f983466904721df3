#include "game/props/christmas/clock_minigame_manager.h"

#include "engine/time/tween.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/missions/timer_manager.h"
#include "game/props/shared/small/clock_controller.h"
#include "game/saved/data_saved.h"

REGISTER_COMPONENT(Pendulum_Clock_Holder)
REGISTER_COMPONENT(Clock_Minigame_Manager)

bool Pendulum_Clock_Holder::Check_Is_Correct_Answer() const
{
    auto children = Get_Base_Object().Get_Children();
    return !children.empty() && Has_Kind(m_Correct_Answer, children.front()->Get_Curr_Type_Object());
}

/// What lies in it can still be taken out.
void Pendulum_Clock_Holder::Show(bool is_right)
{
    m_Obj_Correct_Answer->Set_Active(is_right);
    m_Obj_State_Off->Set_Active(!is_right);
    for (Base_Object* child : Get_Base_Object().Get_Children()) child->Set_Hide_Sprite(is_right);
}

void Pendulum_Clock_Holder::Contents_Changed()
{
    if (auto* clock = Node::Scene_Root().Get_In_Children<Clock_Minigame_Manager>()) clock->Notify_Check_Answer();
}

void Clock_Minigame_Manager::Notify_Check_Answer()
{
    bool is_solved = DataSaved::Get_Is_Complete_Minigame_Noel_Pendulum_Clock();
    if (!is_solved && std::ranges::all_of(m_All_Holder_Check, [](auto& window) { return window->Check_Is_Correct_Answer(); })) {
        DataSaved::Set_Is_Complete_Minigame_Noel_Pendulum_Clock(true);
        if (Timer_Manager::Instance) Timer_Manager::Instance->Check_Complete_Mission_World_Map(Type_Mission::Noel_Puzzle);
        if (Coin_Spawner::Instance) Coin_Spawner::Instance->Collect_Coin_On_Finish_Action(Get_Node().Position());
    }
    Show();
}

void Clock_Minigame_Manager::Show()
{
    bool is_solved = DataSaved::Get_Is_Complete_Minigame_Noel_Pendulum_Clock();
    auto& clock = *Get_Component<Pendulum_Clock>();
    if (is_solved) clock.Continue_Run();
    else clock.Stop_Run();
    for (auto& window : m_All_Holder_Check) window->Show(is_solved || window->Check_Is_Correct_Answer());
    m_Light_All->Set_Active(is_solved);
    if (!is_solved)
        for (auto& dusk : m_All_Light_Sub) dusk->Get_Node().Set_Active(true);
    else if (m_Is_Dusk)
        m_Tween_Light = Tween_Value(*this, 1, 0, 1, [this](float dark) {
            for (auto& dusk : m_All_Light_Sub) {
                dusk->Set_Alpha(dark);
                dusk->Get_Node().Set_Active(dark > 0);
            }
        });
    m_Is_Dusk = !is_solved;
}
