#pragma once
#include "engine/content/drawing.h"
#include "engine/content/fields.h"

using Points = std::map<std::string, Vec2, std::less<>>;

/// A place where things can stand. A compartment also has an opening, all of which draws things in.
struct Object_Surface
{
    Polygon shape;
    std::optional<Polygon> opening;

    Polygon Around() const; ///< the opening, else the surface and half a unit above it
    Rect Outer() const { return (opening ? *opening : shape).Bounds(); }
    /// Where things that fall onto it come to rest: its middle, from end to end.
    void Add_Drop_Line(Points& points) const;
};

/// The shape of a thing. What its drawing doesn't mark is derived from it.
struct Object_Marks
{
    Rect bounds;
    Polygon touch;
    std::optional<Polygon> touch_open; ///< while it is open
    std::optional<Object_Surface> surface;
    std::vector<Object_Surface> compartments; ///< holders of their own
    Points points;

    explicit Object_Marks(const Drawing& drawing);
};

/// The fields that these points fill, as if the content had said so: {"m_Pos_In_Hand_Character": "grip"}.
Json Fields_Of_Points(const Points& points);

/// Marks that mean something on every thing, numbered ones with their 1. Others do only where its fields name them.
std::vector<std::string> Common_Marks();
