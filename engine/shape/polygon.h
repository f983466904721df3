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

/// What two boxes share; where they lie apart its size is below 0.
inline Rect Common_Part(const Rect& a, const Rect& b)
{
    return {{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)}, {std::min(a.max.x, b.max.x), std::min(a.max.y, b.max.y)}};
}
inline float Area_Shared(const Rect& a, const Rect& b)
{
    const Vec2 size = Common_Part(a, b).Size();
    return std::max(size.x, 0.f) * std::max(size.y, 0.f);
}

Vec2 Closest_On_Segment(Vec2 a, Vec2 b, Vec2 point);
bool Segments_Cross(Vec2 a, Vec2 b, Vec2 c, Vec2 d);
