#include "game/props/shared/small/toilet_paper_roll.h"

REGISTER_COMPONENT(Toilet_Paper_Roll)

void Toilet_Paper_Roll::Update_Rotation()
{
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    if (m_Icon) m_Icon->Set_Active(!holder || !Has_Kind(m_All_Type_Parent, holder->Get_Curr_Type_Object()));
}

bool Toilet_Paper_Roll::On_Move_Object()
{
    if (m_Icon) m_Icon->Set_Active(true);
    return false;
}
