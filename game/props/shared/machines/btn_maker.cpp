#include "game/props/shared/machines/btn_maker.h"

#include "game/ads/ad_locks.h"

REGISTER_COMPONENT(Btn_Maker)

bool Button_Machine::Get_Is_Locked_By_Ads() const { return Ads_House_Manager::Check_Is_Locked(Get_Base_Object()); }

void Button_Machine::Show_Button(Type_Button_Maker type, Status_Object status)
{
    for (auto& button : m_Buttons)
        if (button && button->m_Type_Button_Maker == type) button->Get_Base_Object().Show_Status(status);
}

void Button_Machine::Add_Picture_Of_Rest(Base_Object& button)
{
    if (Node* picture = button.Get_Node().Find("disabled")) m_Pictures_Of_Rest.push_back(*picture);
}

void Button_Machine::Show_Rest(bool is_resting)
{
    for (auto& picture : m_Pictures_Of_Rest)
        if (picture) picture->Set_Active(is_resting);
}

void Btn_Maker::First_Frame()
{
    Base_Click::First_Frame();
    auto* machine = m_Machine ? m_Machine->Get_Component<Button_Machine>() : nullptr;
    if (!machine) return;
    machine->Add_Button(*this);
    machine->Add_Picture_Of_Rest(Get_Base_Object());
}

void Btn_Maker::On_Item_Click()
{
    auto* machine = m_Machine ? m_Machine->Get_Component<Button_Machine>() : nullptr;
    if (m_Is_Lock_Clicks || !machine || machine->Is_Running()) return;
    Press(m_Sound_Click);
    if (!machine->Get_Is_Locked_By_Ads()) machine->On_Button_OnClick(m_Type_Button_Maker);
}
