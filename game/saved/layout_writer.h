#pragma once
#include "game/saved/default_layouts.h"

/// The lists "objects" and "on_floor" of a place's file, as everything stands there now: a room can be furnished by
/// playing, and then be taken over as what a new player finds. What lies in a recycle bin is left out, and so are hidden coins.
std::string Write_Layout(Type_House house, const Json& room, const Json& kinds);
