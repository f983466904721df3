#pragma once
#include "game/objects/object_companion.h"

/// Clouds far away: they drift to the right, and stay in view wherever the player looks.
class Cloud_Move : public Object_Companion
{
public:
    std::vector<Ref<Node>> m_Clouds;

    CONTENT_FIELDS(Object_Companion, m_Clouds)

    void Late() override;
};
