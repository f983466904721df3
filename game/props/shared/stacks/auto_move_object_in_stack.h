#pragma once
#include "game/objects/object_companion.h"

/// One more thing of a kind fits onto it or into it: a cup into a cup, unless there is something to drink in it.
class Auto_Move_Object_In_Stack : public Object_Companion
{
public:
    Kind m_Type_Object{};       ///< that kind
    bool m_Is_Allow_Stack = true;
    Mark m_Pos_Auto_Move_Stack; ///< where it comes to stand

    CONTENT_FIELDS(Object_Companion, m_Type_Object, m_Is_Allow_Stack, m_Pos_Auto_Move_Stack)

    std::optional<Vec2> Get_Pos_Auto_Move_Stack(const Base_Object& object) const override;
    void Contents_Changed() override; ///< water runs only into the uppermost cup
    bool Get_Is_Allow_Stack(Type_Object kind) const;
};
