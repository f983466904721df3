#include "game/objects/movables/inside_object_checker.h"

REGISTER_COMPONENT(Inside_Object_Checker)

bool Inside_Object_Checker::Get_Is_Resting() const
{
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    return holder && (holder->Get_Is_Character() || Has_Kind(m_Parent_Type_Objects, holder->Get_Curr_Type_Object()));
}

void Inside_Object_Checker::Init_Create_Data()
{
    if (Get_Is_Resting() && !Get_Base_Object().Is_Has_Child()) Get_Base_Object().Get_Wrapper()->Set_Local_Angle(m_Rotation);
}

/// What is only tapped doesn't move.
void Inside_Object_Checker::Play_Holding_Event()
{
    if (Get_Base_Object().Is_Has_Child()) return;
    Keep_At_Finger();
    m_Tween_Delay = Call_Later(*this, 0.3f, [this] { AutoRotateObject::Play_Holding_Event(); });
}

void Inside_Object_Checker::Play_Drop_Event()
{
    Stand_On_Foot();
    Check_Object_Rotation();
}

void Inside_Object_Checker::Check_Object_Rotation()
{
    m_Tween_Delay = Call_Later(*this, 0.1f, [this] {
        if (!Get_Base_Object().Is_Has_Child()) Turn(Get_Is_Resting() ? m_Rotation : 0);
    });
}
