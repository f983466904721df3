#include "game/objects/movables/base_object_move.h"

REGISTER_COMPONENT(Base_Object_Move)

Vec2 Get_Offset_From_Foot(const Base_Object& object, const Mark& point)
{
    const Node& wrapper = *object.Get_Wrapper();
    return (wrapper.To_Local(point.Position()) - wrapper.To_Local(object.m_Point_Check_Inside_Object.Position())) *
           object.Get_Scale_World();
}

Mark Base_Object_Move::Get_Position_Auto_Move_Special() const
{
    return m_Pos_Auto_Move_Special ? m_Pos_Auto_Move_Special : m_Pos_In_Hand_Character;
}

Vec2 Base_Object_Move::Get_Delta_Position_With_Hand() const
{
    Mark point = Get_Position_Auto_Move_Special();
    return point ? Get_Offset_From_Foot(*this, point) : Vec2{};
}

Vec2 Base_Object_Move::Get_Local_Pos_In_Hand_Character(bool is_from_click) const { return Get_Pos_In_Hand_Character(is_from_click).local; }

Vec2 Base_Object_Move::Get_Pos_Move_Into_Recycle_Bin(Vec2 point) const
{
    if (m_Pos_Dragging) point.x += std::abs(m_Pos_Dragging.Position().x - Get_Pos_Foot().x);
    return point;
}
