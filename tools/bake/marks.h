#pragma once
#include "engine/content/drawing.h"
#include "tools/bake/svg_file.h"

/// Fills a drawing's points and outlines from its group `marks`.
void Read_Marks(const Svg_File& file, pugi::xml_node marks, Drawing& drawing);

/// What every object's marks must be, whatever uses them: points or outlines, compartments with a surface, room to sit.
void Check_Object_Marks(const Svg_File& file, const Drawing& drawing);
