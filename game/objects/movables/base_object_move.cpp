#include "game/objects/movables/base_object_move.h"

REGISTER_COMPONENT(Base_Object_Move)
