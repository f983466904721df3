#pragma once
#include "engine/content/fields.h"
#include "engine/draw/sprite.h"
#include "engine/shape/outline.h"
#include "game/core/kinds.h"
#include "game/objects/object_types.h"

class Base_Object;
class Collider_Drag_Object;

/// What a kind says of its things: what they are, their shape and pictures, how they are carried and what they take. The
/// drawing fills the rest.
class Object_Settings : public Component
{
public:
    Role_List m_Type_Base_Object;
    int m_Price = 1;

    Ref<Node> m_Holder_Children;
    bool m_Is_Has_Children = false;            ///< it takes things
    std::vector<Ref<Base_Object>> m_All_Obj_Sub; ///< parts that are things themselves: shelves, compartments
    Ref<Base_Object> m_Obj_Parent;             ///< the piece of a built house that it belongs to
    Ref<Base_Object> m_Obj_Door_Owner;         ///< it stands behind this door
    bool m_Is_Has_Children_In_Water = false;   ///< what it holds stays in it under water
    bool m_Is_Not_Allow_Holder_Character = false;

    // Its shape. Whatever the drawing doesn't mark is derived from it.
    Mark m_Pos_Top_Right, m_Pos_Bottom_Left;
    Mark m_Pos_Top_Right_Check_Move, m_Pos_Top_Left_Check_Move, m_Pos_Bottom_Right_Check_Move, m_Pos_Bottom_Left_Check_Move;
    Mark m_Point_Check_Inside_Object;          ///< its foot
    std::vector<Mark> m_All_Point_Check_Auto_Moves;
    Mark Coin_Spawn_Position;
    Ref<Outline> m_Collider_Can_Move;          ///< where things stand on it
    Ref<Outline> m_Collider_Auto_Move;         ///< where things snap onto it
    Ref<Outline> m_Collider_Check_Drop_Front;
    Ref<Collider_Drag_Object> m_Collider_Drag_Object;

    // Dragging it, and putting things on it or in front of it.
    bool m_Is_Allow_Drag_And_Drop = false;
    bool m_Is_Lock_Drag = false;
    bool m_Is_Lock_All_Drag_Drop = false;
    bool m_Is_Lock_Moving = false;
    bool m_Is_Checking_Type_Sub_Object = false, m_Is_Only_Using_Allow_Drag_Drop = false;
    bool m_Is_Skip_Check_When_On_Mouse_Up = false, m_Is_Allways_Check_Click = false;
    bool m_Apply_All_Obj_Drop_Front = false, m_Is_Lock_Drop_Obj_In_Font = false;
    bool m_Is_Skip_Check_Drop = false, m_Is_Skip_Check_Drop_Character = false;
    bool m_Is_Only_Check_Child_When_On_Mouse_Up = false;
    bool m_Is_Lock_Bound = false, m_Is_Only_Using_Bound_To_Character = false;
    Type_Direction m_Direction_Lock_Bound = Type_Direction::Left;
    float m_Offset_Lock_Bound_Left = 0, m_Offset_Lock_Bound_Right = 0;
    std::vector<Kind> m_Key_Lock_Move;  ///< kinds that may not be put on it

    Type_Auto_Move m_Type_Auto_Move = Type_Auto_Move::Normal;
    int m_Limit_Object_Auto_Move = -1;         ///< how many its kept points take; say it wherever it is asked
    std::vector<Kind> m_Key_Default_Auto_Move; ///< kinds that have kept points here
    std::vector<Mark> m_Pos_Default_Auto_Move;

    // How it answers a tap and a drag.
    float m_Scale_Click_X = 1.15f, m_Scale_Click_Y = 1.1f;
    bool m_Is_Lock_Anim_Click = false;
    bool m_Is_Custom_Click_Sound = false, m_Is_Skip_Sound_Click = false;
    std::vector<Ref<Node>> m_All_Obj_Not_Scale_When_Drag;
    std::vector<int> m_Data_Group_Anim_World_With_Character; ///< groups of the action menu

    // Its pictures.
    Ref<Sprite> m_Sprite;                      ///< its layer and order are the object's
    std::vector<const Picture*> m_Pictures_By_Status; ///< what m_Sprite shows when it is on, off ...; empty when all is one
    Ref<Sprite> m_Sprite_Top;                  ///< in front of what it holds
    std::vector<Ref<Renderable>> m_All_Sprite_Same_Order_Sprite;
    bool m_Is_Lock_Order_In_Layer = false, m_Is_Lock_Sorting_Group = false;
    bool m_Is_Using_Mask = false;              ///< it hides what sticks out of it

    Type_Recycle_Bin m_Target_Recycle_Bin = Type_Recycle_Bin::Normal;
    bool m_Is_Forever_Destroy = false;         ///< a bin doesn't give it back

    bool m_Is_Skip_Create_Data = false;        ///< somebody else restores it
    bool m_Dont_Update_Posititon_When_Start = false; ///< keeps the place and order of its template

    float m_Angle_Dragging = 0;                ///< tilts by this while it is carried, as a bag of seeds
    bool m_Is_Move_Straight = false;           ///< slides into its place instead of hopping
    float g = 30;                              ///< a fall of height h lasts sqrt(2 h / g)

    void Read_Fields(Field_Reader& reader) override;
};
