#include "game/props/school/musical_controller.h"

REGISTER_COMPONENT(Musical_Controller)
