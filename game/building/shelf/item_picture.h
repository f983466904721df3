#pragma once
#include "engine/scene/node.h"
#include "game/core/thing_types.h"

/// Shows a thing as it comes out of the catalogue, around the node and as large as fits into `room`. What was shown there
/// before goes.
void Show_Item_Picture(Node& place, Type_Object kind, Vec2 room);
