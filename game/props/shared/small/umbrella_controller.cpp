#include "game/props/shared/small/umbrella_controller.h"

#include "game/objects/movables/base_object_click_change_state.h"

REGISTER_COMPONENT(Umbrella_Controller)

void Umbrella_Controller::On_Item_Click()
{
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    if (holder && Has_Kind(m_List_Lock_State_Child_Open, holder->Get_Curr_Type_Object())) return;
    Base_Multi_State_On_Click::On_Item_Click();
}

void Umbrella_Controller::On_Ready_Update_UI(bool is_from_click)
{
    Base_Multi_State_On_Click::On_Ready_Update_UI(is_from_click);
    if (auto* umbrella = Get_Component<Base_Object_Click_Change_State>()) umbrella->Change_Status_Object(Get_Status());
}
