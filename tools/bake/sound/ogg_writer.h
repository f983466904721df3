#pragma once
#include "tools/bake/sound/notes.h"

/// Writes an Ogg Vorbis file that reads back with exactly as many samples. Quality goes from -0.1 to 1.
void Write_Ogg(const std::string& file, const std::vector<const Samples*>& channels, float quality);
