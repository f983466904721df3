#pragma once
#include "engine/rig/rig.h"
#include "game/core/types.h"

/// One thing of the wardrobe without anybody in it, as large as fits into a square of that side around the rig's parent.
/// Hair keeps its place on a head instead.
void Show_Wardrobe_Picture(Rig& rig, Type_Tab_Make_Up tab, int id, float side);
