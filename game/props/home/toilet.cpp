#include "game/props/home/toilet.h"

#include "game/objects/collider_drag_object.h"

REGISTER_COMPONENT(Toilet_Controller)
REGISTER_COMPONENT(Door_Toilet)

void Toilet_Controller::On_Item_Click()
{
    if (Get_Seat().Get_All_Character().empty()) Door_Anim_Click::On_Item_Click();
}

void Toilet_Controller::On_Ready_Update_UI(bool is_From_Click)
{
    Door_Anim_Click::On_Ready_Update_UI(is_From_Click);
    Get_Seat().m_Is_Has_Children = Get_Status() == Status_Object::On;
}

void Door_Toilet::Check_Active_Door_Click(const Base_Object* leaving)
{
    if (!m_Door || !m_Door->m_Collider_Drag_Object) return;
    bool is_Free = Get_Base_Object().Get_Child_Count(leaving ? leaving->Get_Id() : 0) == 0;
    m_Door->m_Collider_Drag_Object->m_Collider->Set_Enabled(is_Free);
}
