#include "game/props/household/machines/btn_maker.h"

#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Btn_Maker)

void Button_Machine::Show_Button(Type_Button_Maker type, Status_Object status)
{
    for (auto& button : m_Buttons)
        if (button && button->m_Type_Button_Maker == type) button->Get_Base_Object().Show_Status(status);
}

void Btn_Maker::First_Frame()
{
    Base_Click::First_Frame();
    if (auto* machine = m_Machine ? m_Machine->Get_Component<Button_Machine>() : nullptr) machine->Add_Button(*this);
}

void Btn_Maker::On_Item_Click()
{
    if (m_Is_Lock_Clicks || !m_Is_Allow_Click) return;
    Update_Status_Lock_Click();
    auto* machine = m_Machine ? m_Machine->Get_Component<Button_Machine>() : nullptr;
    if (!machine) return;
    machine->On_Button_OnClick(m_Type_Button_Maker);
    Play_Sound(m_Sound_Click);
}
