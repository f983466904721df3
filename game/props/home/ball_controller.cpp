#include "game/props/home/ball_controller.h"

REGISTER_COMPONENT(Ball_Controller)
