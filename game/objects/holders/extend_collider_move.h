#pragma once
#include "engine/shape/outline.h"
#include "game/objects/object_companion.h"

/// Makes something easier to hit while the player holds a thing, but not for an empty hand.
class Extend_Collider_Move : public Object_Companion
{
public:
    Ref<Outline> m_Collider_Can_Move; ///< counts as part of it then

    CONTENT_FIELDS(Object_Companion, m_Collider_Can_Move)

    void First_Frame() override;
};
