#pragma once
#include "game/drag/rules/drop_pair.h"
#include "game/objects/object_types.h"

/// Where on its target a released thing comes to rest, and from which side it comes. Pure geometry.

/// Onto a holder, from where the thing is: as little as possible sideways, then down to where things stand.
Model_Auto_Move Get_Pos_Auto_Move_Pelmor(const Drop_Pair& pair);
/// Onto a floor or holder, from a proposed point of its surface: pushed inwards where the thing would stick out.
Model_Auto_Move Get_Pos_Auto_Move(const Drop_Pair& pair, Vec2 proposed);
