#pragma once
#include "game/objects/object_companion.h"

/// A ball hops higher and more often than other things.
class Ball_Controller : public Object_Companion
{
public:
    std::string m_Sound;
    int m_Number_Bounce = 4;
    float m_Percent_First = 1.2f;

    CONTENT_FIELDS(Object_Companion, m_Sound, m_Number_Bounce, m_Percent_First)

    std::optional<Bounce> Get_Bounce() const override { return Bounce{m_Number_Bounce, m_Percent_First, m_Sound}; }
};
