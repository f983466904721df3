#pragma once
#include "game/core/place_keys.h"

/// The town is as on the first day: everything in its place, and nobody anywhere but at home. The player's own people
/// keep their looks and names, and houses that the player built stay as they are. All of it is stored, or nothing.
void Reset_World();

/// Nothing is left in a house that the player built: no thing, no paint, and its people wait to be brought somewhere else.
void Clear_Built_House(Type_House_In_Town house);
