#pragma once
#include "engine/base/ordered_map.h"
#include "game/saved/model_tile_object.h"

/// All things of one house by key text, in the order in which they came: it decides who keeps a child that two holders
/// list.
using Object_Map = Ordered_Map<Model_Data_Tile_Object>;
