#pragma once
#include "game/objects/movables/base_object_move.h"
#include "game/objects/object_companion.h"

/// Designs that aren't drawn by themselves look as they do on people. It stands on its foot, or hangs from there.
void Show_As_Worn(Base_Object& garment, bool hangs);

/// A garment lies folded and opens in the player's hand. Its variant is the design.
class Clothes_Controller : public Object_Companion
{
public:
    void Set_Data(const Model_Key_Object& key) override;
    void Set_State(Status_Object status); ///< On: held
};

class Base_Object_Clothes : public Base_Object_Move
{
public:
    Mark m_Pos_Center_Raycast; ///< what must come near a body
    Mark m_Pos_Check_Hanging;  ///< what must come near a hook

    CONTENT_FIELDS(Base_Object_Move, m_Pos_Center_Raycast, m_Pos_Check_Hanging)

    Vec2 Get_Pos_Center_Raycast() const override;
    Vec2 Get_Pos_Check_Hanging() const override;
    bool Get_Is_Clothes() const override { return !Is_Has_Child(); }
    void Set_Status_Clothes_Controller(Status_Object status) override;
};
