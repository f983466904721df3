#pragma once
#include "game/objects/base_object.h"

/// On a hand, foot or head of a character: the wrappers of what it holds or wears are its node's children.
class Part_Of_Anim_Character : public Component
{
public:
    Ref<Base_Object> m_Character;
};
