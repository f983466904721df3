#include "game/characters/object_interact_with_character.h"

#include "game/characters/tile_character.h"

REGISTER_COMPONENT(Object_Interact_With_Character)

const Mark& Object_Interact_With_Character::Get_Pos_Move_Auto_Character(Type_Body body) const
{
    if (body == Type_Body::Small) return m_Pos_Lie_Small;
    return body == Type_Body::High ? m_Pos_Lie_Huge : m_Pos_Lie_Medium;
}

void Object_Interact_With_Character::Child_Landed(Base_Object& child)
{
    auto* person = child.Get_Component<Tile_Character>();
    if (!person) return;
    person->Play_Anim_Character(m_Target_Anim_Character);
    person->Set_Type_Direction_Anim(m_Direction_Anim);
    if (const Mark& place = Get_Pos_Move_Auto_Character(person->Get_Type_Body()))
        child.Get_Wrapper()->Set_Position(place.Position() - (child.Get_Pos_Sit() - child.Get_Wrapper()->Position()));
}
