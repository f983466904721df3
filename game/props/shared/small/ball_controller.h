#pragma once
#include "game/objects/object_companion.h"

/// A ball hops higher and more often than other things.
class Ball_Controller : public Object_Companion
{
public:
    std::string m_Sound;

    CONTENT_FIELDS(Object_Companion, m_Sound)

    std::optional<Bounce> Get_Bounce() const override { return Bounce{4, 1.2f, m_Sound}; }
};
