#include "game/props/shared/stacks/auto_move_object_in_stack.h"

#include "game/props/shared/liquids/collider_detect_watering.h"
#include "game/props/shared/stacks/object_stack_controller.h"

REGISTER_COMPONENT(Auto_Move_Object_In_Stack)

bool Auto_Move_Object_In_Stack::Get_Is_Allow_Stack(Type_Object kind) const
{
    auto is_full = [](Object_Companion* companion) { return companion->Get_Is_Can_Eat(); };
    return m_Is_Allow_Stack && kind == Type_Object(m_Type_Object) && std::ranges::none_of(Get_Base_Object().Get_Companions(), is_full);
}

std::optional<Vec2> Auto_Move_Object_In_Stack::Get_Pos_Auto_Move_Stack(const Base_Object& object) const
{
    bool is_free = Get_Base_Object().Get_Child_Count(object.Get_Id()) == 0;
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    if (holder && holder->Get_Component<Object_Stack_Controller>()) return {}; // one pile has one place for the next
    if (!is_free || !m_Pos_Auto_Move_Stack || !Get_Is_Allow_Stack(object.Get_Curr_Type_Object())) return {};
    return m_Pos_Auto_Move_Stack.Position();
}

void Auto_Move_Object_In_Stack::Contents_Changed()
{
    auto* opening = Get_Component<Collider_Detect_Watering>();
    if (opening) opening->m_Collider->Get_Node().Set_Active(Get_Base_Object().Get_Child_Count() == 0);
}
