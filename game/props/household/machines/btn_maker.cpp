#include "game/props/household/machines/btn_maker.h"

#include "game/flow/sound_manager.h"

REGISTER_COMPONENT(Btn_Maker)

void Btn_Maker::On_Item_Click()
{
    if (m_Is_Lock_Clicks || !m_Is_Allow_Click) return;
    Update_Status_Lock_Click();
    auto* machine = m_Machine ? m_Machine->Get_Component<Button_Machine>() : nullptr;
    if (!machine) return;
    machine->On_Button_OnClick(m_Type_Button_Maker);
    Play_Sound(m_Sound_Click);
}
