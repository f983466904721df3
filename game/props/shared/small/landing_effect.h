#pragma once
#include "game/objects/object_companion.h"

/// Beside a holder: something flies up where a thing or a person lands in it, such as the balls of a pit.
class Landing_Effect : public Object_Companion
{
public:
    std::string m_Effect;

    CONTENT_FIELDS(Object_Companion, m_Effect)

    void Child_Landed(Base_Object& child) override;
};
