#pragma once
#include "tools/bake/pictures.h"
#include "tools/bake/svg_file.h"

/// Reads an object or a scenery: each top-level group is a picture.
Painted_Drawing Read_Object(const Svg_File& file, const std::string& name, Svg_Library& library);

/// Reads a screen or a sheet of icons: whatever has a name, a text or something to say to the game is a part of its own,
/// all else is painted with what it stands in.
Painted_Drawing Read_Screen(const Svg_File& file, const std::string& name, Svg_Library& library);
