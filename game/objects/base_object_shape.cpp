#include "game/objects/object_companion.h"

float Base_Object::Get_Max_Y_In_Child(float max_y, const Role_List& roles) const
{
    max_y = std::max(max_y, Get_Max_Y(roles));
    for (Base_Object* child : Get_All_Base_Obj_In_Child()) max_y = child->Get_Max_Y_In_Child(max_y, roles);
    return max_y;
}

float Base_Object::Get_Height_Include_Child(const Role_List& roles) const
{
    return Get_Max_Y_In_Child(Get_Max_Y(roles), roles) - Get_Min_Y(roles);
}

// ---- water ----

bool Base_Object::Check_Is_Inside_Pool() const
{
    Base_Object* holder = Get_Obj_Parent();
    return holder && Check_Is_In_Water(holder->Get_Curr_Type_Object());
}
