#include "game/props/shared/small/multi_state_drag_drop_check_object.h"

#include "game/objects/movables/base_object_click_change_state.h"
#include "game/objects/object_motion.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Multi_State_Drag_Drop_Check_Object)

void Multi_State_Drag_Drop_Check_Object::On_Item_Click() { Play_Sound(m_Sound_Name); }

void Multi_State_Drag_Drop_Check_Object::Play_Holding_Event()
{
    if (Get_State() != State::Hangs) Set_State(State::Is_Held);
}

void Multi_State_Drag_Drop_Check_Object::Play_Drop_Event()
{
    const Base_Object& towel = Get_Base_Object();
    if (towel.Get_Motion().Get_Type_Auto_Moving() == Type_Auto_Moving::None && !towel.Get_Motion().Get_Target_Dropping()) Check_State();
}

Multi_State_Drag_Drop_Check_Object::State Multi_State_Drag_Drop_Check_Object::Get_State() const
{
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    if (holder && holder->Get_Is_Type_Base_Object(Type_Base_Object::Is_Towel_Hanger)) return State::Hangs;
    return holder && holder->Get_Is_Character() ? State::Is_Held : State::Lies;
}

void Multi_State_Drag_Drop_Check_Object::Set_State(State state)
{
    Status_Object opened = state == State::Lies ? Status_Object::Off : Status_Object::On;
    Get_Base_Object().Show_Status(state == State::Hangs ? Status_Object::Status_1 : opened);
    if (auto* towel = Get_Component<Base_Object_Click_Change_State>()) towel->Change_Status_Object(opened);
}
