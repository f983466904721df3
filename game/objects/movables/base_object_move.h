#pragma once
#include "game/objects/base_object.h"

/// From the foot of a thing to another point of it, at its size at rest: in the player's hand it is larger.
Vec2 Get_Offset_From_Foot(const Base_Object& object, const Mark& point);

/// Something that the player carries around. Its drawing says where the finger and a hand take it; what isn't marked is
/// as for any other thing.
class Base_Object_Move : public Base_Object
{
public:
    Mark m_Pos_In_Hand_Character; ///< where a hand grips it
    Mark m_Pos_Dragging;          ///< what follows the finger
    Mark m_Pos_Auto_Move_Special; ///< what comes to lie on a slot; else the grip

    CONTENT_FIELDS(Base_Object, m_Pos_In_Hand_Character, m_Pos_Dragging, m_Pos_Auto_Move_Special)

    virtual Mark Get_Pos_In_Hand_Character(bool /*is_from_click*/) const { return m_Pos_In_Hand_Character; }
    virtual Mark Get_Position_Auto_Move_Special() const;
    /// From its foot to what comes to lie on a slot.
    Vec2 Get_Delta_Position_With_Hand() const;

    Mark Get_Point_Dragging() const override { return m_Pos_Dragging ? m_Pos_Dragging : Base_Object::Get_Point_Dragging(); }
    Vec2 Get_Local_Pos_In_Hand_Character(bool is_from_click) const override;
    Vec2 Get_Pos_Move_Into_Recycle_Bin(Vec2 point) const override;
    Vec2 Get_Pos_Move_Out_Recycle_Bin(Vec2 point) const override { return Get_Pos_Move_Into_Recycle_Bin(point); }
};
