#pragma once
#include "game/drag/rules/drop_pair.h"
#include "game/objects/object_types.h"

/// Where on its target a released thing comes to rest, and from which side it comes. Pure geometry.

/// So far inside the ends of a surface that the thing doesn't stick out. What is too wide stands in the middle.
float Get_X_Inside(const Drop_Pair& pair, float x);
/// Straight down into a holder, or onto a floor.
Vec2 Get_Pos_Drop(const Drop_Pair& pair);
/// Onto a holder, from where the thing is: as little as possible sideways, then down to where things stand.
Model_Auto_Move Get_Pos_Auto_Move_Pelmor(const Drop_Pair& pair);
/// Onto a floor or holder, from a proposed point of its surface: pushed inwards where the thing would stick out.
Model_Auto_Move Get_Pos_Auto_Move(const Drop_Pair& pair, Vec2 proposed);
