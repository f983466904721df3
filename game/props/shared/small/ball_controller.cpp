#include "game/props/shared/small/ball_controller.h"

REGISTER_COMPONENT(Ball_Controller)
