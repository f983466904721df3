#include "game/props/school/lab/circuit_board.h"

#include "engine/draw/particles.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Circuit_Board_Fan)
REGISTER_COMPONENT(Circuit_Board_Light)
REGISTER_COMPONENT(Circuit_Light_Bulb)

void Circuit_Board::Child_Landed(Base_Object&)
{
    m_Is_Plugged_In = true;
    Play_Sound(m_Sound_Name);
}

/// What is put back at once has never been out.
void Circuit_Board::Contents_Changed()
{
    m_Tween_Delay = Call_Later(*this, 0.25f, [this] { Check(); });
}

void Circuit_Board::Works(const Base_Object& board)
{
    if (!m_Is_Plugged_In || !Coin_Spawner::Instance) return;
    if (Coin_Spawner::Instance->Collect_Coin_On_Finish_Action_First_Time(board.Get_Pos_Cent(), board.Get_Key()))
        Show_Effect("Phao_Giay", board.Get_Pos_Cent());
}

void Circuit_Board_Fan::Check()
{
    bool has_battery = Get_Base_Object().Is_Has_Child();
    if (has_battery == m_Is_Turning) return;
    m_Is_Turning = has_battery;
    auto& rig = *Get_Component<Clip_Player>();
    rig.Play(m_Is_Turning ? "start" : "stop", false).on_complete = [this, &rig] {
        if (m_Blur) m_Blur->Set_Active(m_Is_Turning);
        rig.Play(m_Is_Turning ? "loop" : "idle", m_Is_Turning);
    };
    if (m_Is_Turning) Works(Get_Base_Object());
    else if (m_Blur) m_Blur->Set_Active(false);
}

void Circuit_Board_Light::Check()
{
    Base_Object& board = *Get_Base_Object().Get_Obj_Parent();
    auto pins = board.Get_All_Obj_Sub();
    bool is_closed = std::ranges::all_of(pins, &Base_Object::Is_Has_Child);
    for (Base_Object* pin : pins)
        for (Base_Object* part : pin->Get_Children()) {
            auto* bulb = part->Get_Component<Circuit_Light_Bulb>();
            if (!bulb || bulb->Get_Is_On() == is_closed) continue;
            bulb->Active_Light(is_closed);
            if (is_closed) Works(board);
        }
}

void Circuit_Light_Bulb::Active_Light(bool is_on)
{
    m_Is_On = is_on;
    Get_Base_Object().Show_Status(is_on ? Status_Object::On : Status_Object::Off);
    if (m_Light_Sprite) m_Light_Sprite->Set_Active(is_on);
}
