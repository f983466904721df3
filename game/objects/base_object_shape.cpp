#include "game/objects/object_companion.h"

float Base_Object::Get_Max_Y_In_Child(float max_Y, const Role_List& roles) const
{
    max_Y = std::max(max_Y, Get_Max_Y(roles));
    for (Base_Object* child : Get_All_Base_Obj_In_Child()) max_Y = child->Get_Max_Y_In_Child(max_Y, roles);
    return max_Y;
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
