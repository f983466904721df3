#pragma once
#include "tools/bake/pictures.h"

/// Paints what the drawings of a set need, packs it into atlas layers and tells the drawings where it is. Writes
/// OUT/sets/NAME.drawings and .layers; returns how many layers there are. A picture that can't be painted is an
/// exception that names its drawing.
int Bake_Set(const std::string& name, std::vector<Painted_Drawing>& drawings, Painter& painter, const std::filesystem::path& out);
