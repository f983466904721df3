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
    Mark m_Pos_Left_In_Holder_Normal, m_Pos_Right_In_Holder_Normal; ///< its edges while it stands in a holder
    Mark m_Target_Drop_Front;     ///< where things stand that are put down in front of it
    std::vector<Mark> m_All_Pos_Check_On_Mouse_Up; ///< further points that look for a holder below when it is let go
    bool m_Is_Using_Pos_Center_Raycast = false;    ///< its middle looks for one too
    bool m_Lock_Delta_Pos_X = false;               ///< it stands upright in a slot, whatever its grip
    std::vector<Kind> m_All_Key_Can_Drop_Front;    ///< kinds that may be put down in front of it

    CONTENT_FIELDS(Base_Object, m_Pos_In_Hand_Character, m_Pos_Dragging, m_Pos_Auto_Move_Special, m_Pos_Left_In_Holder_Normal,
                   m_Pos_Right_In_Holder_Normal, m_Target_Drop_Front, m_All_Pos_Check_On_Mouse_Up, m_Is_Using_Pos_Center_Raycast,
                   m_Lock_Delta_Pos_X, m_All_Key_Can_Drop_Front)

    virtual Mark Get_Pos_In_Hand_Character(bool /*is_From_Click*/) const { return m_Pos_In_Hand_Character; }
    virtual Mark Get_Position_Auto_Move_Special() const;
    /// From its foot to what comes to lie on a slot.
    Vec2 Get_Delta_Position_With_Hand() const;
    bool Check_Can_Move_Above(Type_Object kind) const { return Has_Kind(m_All_Key_Can_Drop_Front, kind); }

    bool Get_Is_Using_Pos_Center_Raycast() const override { return m_Is_Using_Pos_Center_Raycast; }
    Mark Get_Point_Dragging() const override { return m_Pos_Dragging ? m_Pos_Dragging : Base_Object::Get_Point_Dragging(); }
    Vec2 Get_Pos_Left_In_Holder_Normal(const Role_List& roles = {}) const override;
    Vec2 Get_Pos_Right_In_Holder_Normal(const Role_List& roles = {}) const override;
    Vec2 Get_Point_Drop_Front() const override;
    Vec2 Get_Point_Center_Bottom(const Role_List& roles = {}) const override;
    Vec2 Get_Local_Pos_In_Hand_Character(bool is_From_Click) const override;
    std::vector<Vec2> Get_All_Pos_Check_When_On_Mouse_Up() const override;
    Vec2 Get_Pos_Move_Into_Recycle_Bin(Vec2 point) const override;
    Vec2 Get_Pos_Move_Out_Recycle_Bin(Vec2 point) const override { return Get_Pos_Move_Into_Recycle_Bin(point); }
};
