#pragma once
#include "game/objects/object_companion.h"

/// How people use a piece of furniture: on a lounger they lie down, all the same way round, each at the place for their size.
class Object_Interact_With_Character : public Object_Companion
{
public:
    Type_Anim_Character m_Target_Anim_Character = Type_Anim_Character::Idle_To_Lie;
    Type_Direction m_Direction_Anim = Type_Direction::Right;
    Mark m_Pos_Lie_Small, m_Pos_Lie_Medium, m_Pos_Lie_Huge; ///< for the seat of their trousers; none: where they landed

    CONTENT_FIELDS(Object_Companion, m_Target_Anim_Character, m_Direction_Anim, m_Pos_Lie_Small, m_Pos_Lie_Medium, m_Pos_Lie_Huge)

    std::optional<Type_Anim_Character> Get_Type_Anim_Target() const override { return m_Target_Anim_Character; }
    const Mark& Get_Pos_Move_Auto_Character(Type_Body body) const;
    void Child_Landed(Base_Object& child) override;
};
