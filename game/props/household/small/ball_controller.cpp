#include "game/props/household/small/ball_controller.h"

REGISTER_COMPONENT(Ball_Controller)
