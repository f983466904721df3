#pragma once
#include "game/objects/movables/base_object_move.h"
#include "game/objects/object_companion.h"

/// Clothes that hang are things of another kind than those that lie: each turns into the other.

/// On a garment that hangs: taken down, it is a loose one in the player's hand.
class Clothes_Hanger : public Object_Companion
{
public:
    Mark m_Pos_Clothes_Out;

    CONTENT_FIELDS(Object_Companion, m_Pos_Clothes_Out)

    void Set_Data(const Model_Key_Object&) override;
    Base_Object* Take_Off(Vec2 finger) override;
    void End_Drop(Base_Object* holder) override;
    /// Falls down as a loose garment.
    void Drop();
};

class Base_Object_Clothes_Hanger : public Base_Object_Move
{};

/// On a rail or a row of hooks: hangs up what is let go there. What hung in that place falls down.
class Clothes_Hanger_Controller : public Object_Companion
{
public:
    bool Hang_Up(Base_Object& garment) override;
};
