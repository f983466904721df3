#pragma once
#include "game/objects/base_object.h"

/// Something that the player carries around.
class Base_Object_Move : public Base_Object
{};
