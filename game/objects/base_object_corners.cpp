#include "game/objects/base_object.h"

// Which of its marks is a corner now.

Mark Base_Object::Get_Trans_Pos_Top_Right(const Role_List&) const
{
    return m_Pos_Top_Right ? m_Pos_Top_Right : m_Point_Check_Inside_Object;
}

Mark Base_Object::Get_Trans_Pos_Bottom_Left(const Role_List&) const
{
    return m_Pos_Bottom_Left ? m_Pos_Bottom_Left : m_Point_Check_Inside_Object;
}

/// A mirrored object has its right corners on the left. At the same x the second wins.
static const Mark& Righter(const Mark& a, const Mark& b) { return a.Position().x > b.Position().x ? a : b; }
static const Mark& Lefter(const Mark& a, const Mark& b) { return a.Position().x < b.Position().x ? a : b; }

Mark Base_Object::Get_Top_Right_Check_Move(const Role_List&) const
{
    return Righter(m_Pos_Top_Right_Check_Move, m_Pos_Top_Left_Check_Move);
}
Mark Base_Object::Get_Top_Left_Check_Move(const Role_List&) const
{
    return Lefter(m_Pos_Top_Left_Check_Move, m_Pos_Top_Right_Check_Move);
}
Mark Base_Object::Get_Bottom_Left_Check_Move(const Role_List&) const
{
    return Lefter(m_Pos_Bottom_Left_Check_Move, m_Pos_Bottom_Right_Check_Move);
}
Mark Base_Object::Get_Bottom_Right_Check_Move(const Role_List&) const
{
    return Righter(m_Pos_Bottom_Right_Check_Move, m_Pos_Bottom_Left_Check_Move);
}

// ---- around the points that look for a place ----

static Rect Box_Around(const std::vector<Mark>& points)
{
    Rect box{points.front().Position(), points.front().Position()};
    for (const Mark& point : points) box.Add(point.Position());
    return box;
}

Vec2 Base_Object::Get_Pos_Center_Raycast() const
{
    if (m_All_Point_Check_Auto_Moves.empty()) return m_Point_Check_Inside_Object.Position();
    return Box_Around(m_All_Point_Check_Auto_Moves).Centre();
}

Vec2 Base_Object::Get_Pos_Top_Right_Raycast(const Role_List&) const
{
    if (m_All_Point_Check_Auto_Moves.empty()) return Get_Pos_Top_Right();
    return Box_Around(m_All_Point_Check_Auto_Moves).max;
}

Vec2 Base_Object::Get_Pos_Top_Left_Raycast(const Role_List&) const
{
    if (m_All_Point_Check_Auto_Moves.empty()) return Get_Pos_Top_Left();
    Rect box = Box_Around(m_All_Point_Check_Auto_Moves);
    return {box.min.x, box.max.y};
}

Vec2 Base_Object::Get_Pos_Center_Top_Raycast() const
{
    if (m_All_Point_Check_Auto_Moves.empty()) return Get_Pos_Top_Left();
    Rect box = Box_Around(m_All_Point_Check_Auto_Moves);
    return {box.Centre().x, box.max.y};
}
