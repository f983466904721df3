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

bool Base_Object::Get_Is_Overlap_Bound(const Role_List& roles, Vec2 top_Right, Vec2 top_Right_Move, Vec2 bottom_Left,
                                       bool is_Skip_Check_Top, bool is_Character) const
{
    if (m_Is_Checking_Type_Sub_Object) return true;
    if (m_Is_Only_Using_Allow_Drag_Drop && Get_Child_Count() >= m_Limit_Object_Auto_Move) return true;
    if (!m_Is_Lock_Bound) return false;
    if (m_Is_Only_Using_Bound_To_Character && !is_Character) return false;

    Rect own{Get_Pos_Bottom_Left(roles), Get_Pos_Top_Right(roles)};
    bool left = bottom_Left.x < own.min.x - m_Offset_Lock_Bound_Left;
    bool right = top_Right.x > own.max.x + m_Offset_Lock_Bound_Right;
    bool top = top_Right.y > own.max.y + m_Offset_Lock_Bound_Right;
    bool bottom = bottom_Left.y < own.min.y - m_Offset_Lock_Bound_Left;

    switch (m_Direction_Lock_Bound) {
        using enum Type_Direction;
    case Left: return left;
    case Right: return right;
    case Bottom: return bottom;
    case All: return left || right || top || bottom;
    case Left_Right: return left || right;
    case Top: return !is_Skip_Check_Top && top;
    case Top_Right: return !is_Skip_Check_Top && (top || right);
    case Top_Left: return !is_Skip_Check_Top && (top || left);
    case Top_Left_Right: return !is_Skip_Check_Top && (top_Right.y > own.max.y || left || right);
    case Top_Move_Left_Right:
        return !is_Skip_Check_Top && (top_Right_Move.y > Get_Pos_Top_Right_Move(roles).y || left || right);
    case None: break;
    }
    return false;
}

// ---- water ----

bool Base_Object::Check_Is_Inside_Pool() const
{
    Base_Object* holder = Get_Obj_Parent();
    return holder && Check_Is_In_Water(holder->Get_Curr_Type_Object());
}
