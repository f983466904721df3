#pragma once
#include "engine/shape/outline.h"
#include "game/objects/object_companion.h"

/// A tree that is full grown and stays: a watering can pours over it, and nothing else happens.
class Tree : public Object_Companion
{
public:
    Ref<Outline> m_Collider; ///< where water reaches it

    CONTENT_FIELDS(Object_Companion, m_Collider)

    void Create() override;
};
