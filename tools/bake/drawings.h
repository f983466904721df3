#pragma once
#include "tools/bake/pictures.h"
#include "tools/bake/problems.h"

/// The drawings of each set, by the set's name.
using Drawing_Sets = std::map<std::string, std::vector<Painted_Drawing>>;

Drawing_Sets Read_Drawings(const std::filesystem::path& content, Problems& problems);

/// Paints and packs the sets that changed since the last time; returns how many drawings these have.
int Bake_Drawings(Drawing_Sets& sets, const std::filesystem::path& out);
