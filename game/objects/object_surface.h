#pragma once
#include "game/objects/base_object.h"
#include "game/objects/object_marks.h"

/// Finds what a kind's fields name: groups and marks of its drawing, else things of the room by their kind.
class Object_Names : public Name_Resolver
{
public:
    Object_Names(Node& node, const Points& points, const Drawing* drawing) : m_Node(node), m_Points(points), m_Drawing(drawing) {}

    Node* Find_Node(std::string_view name) override;
    std::optional<Mark> Find_Mark(std::string_view name) override;
    const Picture* Find_Picture(std::string_view name) override;

private:
    Node& m_Node;
    const Points& m_Points;
    const Drawing* m_Drawing;
};

/// The bound corners and its foot.
void Set_Corners(Base_Object& object, const Rect& bounds, Vec2 foot);

/// Gives a thing a place where others can stand.
void Add_Surface(Base_Object& holder, const Object_Surface& surface);

/// Lets the player touch it.
void Add_Touch(Base_Object& object, const Polygon& shape);

/// A holder that is nothing but a surface: a floor, a shelf, a compartment. Not begun yet.
Base_Object& Make_Surface_Holder(const char* own_class, Node& wrapper, const Object_Surface& surface);

/// Where something that aims at a point will be in what the holder holds: on a swing in motion, once that comes to rest.
Vec2 Get_Place_At_Rest(const Base_Object& holder, Vec2 point);
