#pragma once
#include "engine/shape/outline.h"
#include "game/objects/object_companion.h"

/// The part of a garden tool that works on what it is held above, while something is being dragged.
class Collider_Plant_Tree : public Object_Companion
{
public:
    Ref<Outline> m_Collider;

    CONTENT_FIELDS(Object_Companion, m_Collider)

    void First_Frame() override;

private:
    bool Get_Is_Held() const;
};
