#pragma once
#include "game/characters/tile_character.h"

/// The parts of a head that tools are made for; what drips is meant for Hair_Below.
NAMED_ENUM(Head_Area, Hair, Eyebrow, Eye, Mouth, Face, Hair_Below)

/// Who has the point on that part of their head, however they sit, lie or are turned: of several the nearest, else null.
Tile_Character* Find_Head(Head_Area area, Vec2 point);
