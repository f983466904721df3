#pragma once
#include "engine/base/vec.h"
#include "engine/shape/polygon.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// What `bake` makes of a drawing, in world units with y up, counted from the drawing's origin.

/// A rectangle of an atlas and where it lies.
struct Picture
{
    uint8_t atlas = 0;                 ///< layer of the texture array
    uint16_t u0 = 0, v0 = 0, u1 = 0, v1 = 0; ///< 0..65535 across the layer, v0 is the picture's top
    Rect area;
    float left = 0, top = 0, right = 0, bottom = 0; ///< edges that keep their size when it is drawn larger
};

/// One top-level group of a drawing.
struct Drawing_Part
{
    std::string name;
    Picture picture;
    /// What the group says of itself: layer, order, tile, repeat, keep, click ...
    std::map<std::string, std::string, std::less<>> attributes;
    /// Texts, uses and inner groups of screens, in drawing order.
    std::vector<Drawing_Part> parts;
    bool hidden = false;
};

struct Drawing
{
    std::string name;
    std::vector<Drawing_Part> parts;
    std::map<std::string, Vec2, std::less<>> points;
    std::map<std::string, Polygon, std::less<>> outlines;
    Rect bounds;       ///< of all that can be seen
    Polygon silhouette; ///< a simple outline around it, for touching

    const Drawing_Part* Find_Part(std::string_view part) const;
};
