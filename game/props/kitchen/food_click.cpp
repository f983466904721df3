#include "game/props/kitchen/food_click.h"

#include "engine/draw/particles.h"
#include "game/core/root_global.h"
#include "game/props/kitchen/food_controller.h"

REGISTER_COMPONENT(Food_Click)

void Food_Click::On_Item_Click()
{
    if (m_Is_Lock_Clicks || RootGlobal::Instance->m_Live_Data_In_Custom_House.Get()) return;
    Update_Status_Lock_Click();
    auto* food = Get_Component<Food_Controller>();
    if (!food || !food->Get_Status().is_In_Box) return;
    food->Set_Status({m_Status_After_Click, false});
    food->Check_Is_On_Heat();
    Show_Effect("Smoke_Clothes", Get_Base_Object().Get_Pos_Cent());
}
