#include "game/characters/actions/musical_controller.h"

REGISTER_COMPONENT(Musical_Controller)
