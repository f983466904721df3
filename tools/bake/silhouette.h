#pragma once
#include "tools/bake/pictures.h"

/// A simple outline of at most 16 points around rasters, in world units. What lies between
/// the outermost pixels of a row counts as inside: the gap under a table belongs to it.
Polygon Silhouette_Of(const std::vector<const Raster*>& rasters);

/// The outermost visible pixels, in world units.
Rect Bounds_Of(const std::vector<const Raster*>& rasters);
