#pragma once
#include "engine/base/vec.h"

#include <vector>

/// A closed outline, convex or not. All questions are plain geometry; touching counts as inside.
struct Polygon
{
    std::vector<Vec2> points;

    static Polygon Box(Vec2 min, Vec2 max) { return {{min, {max.x, min.y}, max, {min.x, max.y}}}; }

    bool Contains(Vec2 point) const;
    Vec2 Closest_Point(Vec2 point) const;   ///< the point itself when inside
    Vec2 Closest_On_Outline(Vec2 point) const;
    bool Overlaps(const Polygon& other) const;
    Rect Bounds(const Affine& moved_by = {}) const;
    Polygon Moved_By(const Affine& transform) const;
};

Vec2 Closest_On_Segment(Vec2 a, Vec2 b, Vec2 point);
bool Segments_Cross(Vec2 a, Vec2 b, Vec2 c, Vec2 d);
