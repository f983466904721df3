#include "game/props/household/small/multi_state_drag_drop_check_object.h"

#include "game/objects/movables/base_object_click_change_state.h"
#include "game/objects/object_motion.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Multi_State_Drag_Drop_Check_Object)

void Multi_State_Drag_Drop_Check_Object::On_Item_Click()
{
    Play_Sound(m_Sound_Name);
}

void Multi_State_Drag_Drop_Check_Object::Play_Drop_Event()
{
    const Base_Object& towel = Get_Base_Object();
    if (towel.Get_Motion().Get_Type_Auto_Moving() == Type_Auto_Moving::None && !towel.Get_Motion().Get_Target_Dropping()) Check_State();
}

void Multi_State_Drag_Drop_Check_Object::Check_State()
{
    using enum Type_Base_Object;
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    auto is = [holder](Type_Base_Object role) { return holder->Get_Is_Type_Base_Object(role); };
    Set_Is_Open(holder && (is(Is_Character) || is(Is_Multi_State_Drag_Drop_Holder) || is(Is_Towel_Hanger)));
}

void Multi_State_Drag_Drop_Check_Object::Set_Is_Open(bool is_Open)
{
    Status_Object status = is_Open ? Status_Object::On : Status_Object::Off;
    Get_Base_Object().Show_Status(status);
    if (auto* towel = Get_Component<Base_Object_Click_Change_State>()) towel->Change_Status_Object(status);
}
