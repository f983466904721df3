#pragma once
#include "engine/content/drawing.h"
#include "tools/bake/svg_file.h"

/// Fills a drawing's points and outlines from its group `marks`.
void Read_Marks(const Svg_File& file, pugi::xml_node marks, Drawing& drawing);
