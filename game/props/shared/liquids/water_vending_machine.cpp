#include "game/props/shared/liquids/water_vending_machine.h"

REGISTER_COMPONENT(WaterVendingMachine)
REGISTER_COMPONENT(WaterVendingButton)

void WaterVendingMachine::Notify_Check_State_Sound()
{
    bool runs = std::ranges::any_of(Get_Base_Object().Get_Children(), [](Base_Object* child) {
        auto* tap = child->Get_Component<WaterVendingButton>();
        return tap && tap->Get_Status() == Status_Object::On;
    });
    if (!runs) m_AudioSource.Stop();
    else if (!m_AudioSource.Is_Playing()) m_AudioSource.Play("Sink Loop", true);
}

void WaterVendingButton::On_Ready_Update_UI(bool is_from_click)
{
    WaterTap_Controller::On_Ready_Update_UI(is_from_click);
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    if (auto* machine = holder ? holder->Get_Component<WaterVendingMachine>() : nullptr) machine->Notify_Check_State_Sound();
}
