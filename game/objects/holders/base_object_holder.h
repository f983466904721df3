#pragma once
#include "game/objects/base_object.h"

/// What a holder is for those who put things onto it.
NAMED_ENUM(Type_Obj_Holder, Floor, Holder_Normal, Holder_Bound_Top)

/// Something that others stand on or snap into. It answers where: on its drop line, along a row of points, in its middle,
/// or in its row of books. Which thing sits where is told by places, never by numbers.
class Base_Object_Holder : public Base_Object
{
public:
    Type_Obj_Holder m_Type_Obj_Holder = Type_Obj_Holder::Floor;
    Mark m_Point_Holder_Drop_Left, m_Point_Holder_Drop_Light; ///< ends of the line onto which things fall
    std::vector<Mark> List_Pos_Point_Holder_Auto_Move;        ///< things come to rest along these; none: on its lower edge
    bool m_Using_Bound_Auto_Move_Huge = false; ///< measures things at their widest
    bool m_Is_Allow_Holder_Character = false;  ///< people stand on it
    bool m_Is_Only_Move_Character = false;     ///< things pass it by
    bool m_Is_Is_Skip_Check_Floor_After_Auto_Move = false;
    bool m_Is_Skip_Overlap_Left = false;       ///< what hangs over its right edge stays so

    // Its middle, for those that belong there.
    bool m_Is_All_Obj_Auto_Move_Center = false;
    std::vector<Kind> m_Key_Obj_Auto_Move_Center;
    Mark m_Pos_Auto_Move_Center;
    float m_Percent_Check_Auto_Moves_Centers = 0.8f; ///< of its width

    std::vector<Mark> m_All_Pos_Auto_Move_Book; ///< places for books; unmarked, a bookshelf is full of them

    // Of one that is carried itself: where a hand grips it, and by what it hangs, if not by that.
    Mark m_Pos_In_Hand_Character, m_Pos_Auto_Move_Special;
    bool m_Lock_Delta_Pos_X = false;

    // Clothes that somebody takes off who sits in it.
    Ref<Base_Object> m_New_Parent_After_Create_New_Clothes;
    Mark m_Pos_Target_Move_After_Create_New_Clothes;

    // Where things end that are thrown out of a bin.
    bool m_Is_Auto_Move_End_In_Holder_Drop_Left_Right = false, m_Is_Auto_Move_End_In_Round_Holder = false;

    CONTENT_FIELDS(Base_Object, m_Type_Obj_Holder, m_Point_Holder_Drop_Left, m_Point_Holder_Drop_Light,
                   List_Pos_Point_Holder_Auto_Move, m_Using_Bound_Auto_Move_Huge, m_Is_Allow_Holder_Character,
                   m_Is_Only_Move_Character, m_Is_Is_Skip_Check_Floor_After_Auto_Move, m_Is_Skip_Overlap_Left,
                   m_Is_All_Obj_Auto_Move_Center, m_Key_Obj_Auto_Move_Center, m_Pos_Auto_Move_Center,
                   m_Percent_Check_Auto_Moves_Centers, m_All_Pos_Auto_Move_Book, m_Pos_In_Hand_Character, m_Pos_Auto_Move_Special,
                   m_Lock_Delta_Pos_X, m_New_Parent_After_Create_New_Clothes, m_Pos_Target_Move_After_Create_New_Clothes, m_Is_Auto_Move_End_In_Holder_Drop_Left_Right,
                   m_Is_Auto_Move_End_In_Round_Holder)

    void Create() override;
    bool Get_Is_Using_Bound_Auto_Move_Huge() const override { return m_Using_Bound_Auto_Move_Huge; }
    bool Get_Is_Allow_Holder_Character() const override { return m_Is_Allow_Holder_Character; }
    Mark Get_Point_Holder_Drop_Left() const override;
    Mark Get_Point_Holder_Drop_Right() const override;
    Vec2 Get_Pos_End_Thrown(Vec2 point) const override;
    Vec2 Get_Local_Pos_In_Hand_Character(bool) const override { return m_Pos_In_Hand_Character.local; }
    Vec2 Get_Delta_Position_With_Hand() const; ///< from its foot

    bool Check_Is_Auto_Move_Center(Type_Object kind) const;
    Vec2 Get_Pos_Auto_Move_Center() const;
    bool Get_Is_Skip_Check_Floor_After_Auto_Move(Vec2 point) const;

    std::vector<int> Get_All_Pos_Auto_Move_Empty() const;       ///< free places for books
    std::optional<int> Check_Is_Can_Auto_Move_Book(Vec2 point) const; ///< the nearest of them
    Vec2 Get_Pos_Auto_Move_Book(int slot) const { return m_All_Pos_Auto_Move_Book.at(size_t(slot)).Position(); }
};

/// A floor of a room.
class Base_Object_Floor : public Base_Object_Holder
{
public:
    bool m_Is_Force_Auto_Move_Bottom = false; ///< what comes back onto it always comes from below

    CONTENT_FIELDS(Base_Object_Holder, m_Is_Force_Auto_Move_Bottom)

    bool Get_Is_Floor() const override { return true; }
    bool Get_Is_Allow_Holder_Character() const override { return true; }
    /// What stands on it is as far in front as furniture that nothing holds: the depth decides between them.
    int Get_Order_For_Child() const override { return 1; }
};
