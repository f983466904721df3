#pragma once
#include "tools/bake/pictures.h"
#include "tools/bake/problems.h"

/// What content/rigs/character is made into: the drawing "character/figure" with slots, joints and clips,
/// "character/faces", and one drawing for each skin, "character/Shirt/TC_1", whose parts are the slots that it fills.
std::vector<Painted_Drawing> Read_Characters(const std::filesystem::path& content, Problems& problems);
