#pragma once
#include "engine/shape/outline.h"
#include "game/objects/object_companion.h"

/// Beside a piece that is a wall, too, such as a chimney: what hangs on it goes where it goes.
class Wall_Moving : public Object_Companion
{
public:
    Ref<Outline> m_Collider_Check_Move;

    CONTENT_FIELDS(Object_Companion, m_Collider_Check_Move)

    bool Check_Can_Holder_Object(const Rect& print) const; ///< all of it
};
