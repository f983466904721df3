#include "game/objects/object_surface.h"

#include "engine/json/json.h"
#include "game/objects/collider_drag_object.h"

// ---- names ----

Node* Object_Names::Find_Node(std::string_view name)
{
    if (Node* own = m_Node.Find(name)) return own;
    return Node::Scene_Root().Find(name);
}

std::optional<Mark> Object_Names::Find_Mark(std::string_view name)
{
    if (auto found = m_Points.find(name); found != m_Points.end()) return Mark{m_Node, found->second};
    if (Node* node = m_Node.Find(name)) return Mark{*node, {}};
    return {};
}

const Picture* Object_Names::Find_Picture(std::string_view name)
{
    const Drawing_Part* part = m_Drawing ? m_Drawing->Find_Part(name) : nullptr;
    return part ? &part->picture : nullptr;
}

// ---- shapes ----

void Set_Corners(Base_Object& object, const Rect& bounds, Vec2 foot)
{
    auto at = [&](float x, float y) { return Mark{object.Get_Node(), {x, y}}; };
    object.m_Pos_Top_Right = at(bounds.max.x, bounds.max.y);
    object.m_Pos_Bottom_Left = at(bounds.min.x, bounds.min.y);
    object.m_Point_Check_Inside_Object = at(foot.x, foot.y);
    float side = bounds.Size().x / 4;
    object.m_All_Point_Check_Auto_Moves = {at(foot.x, foot.y), at(foot.x - side, foot.y), at(foot.x + side, foot.y)};
}

static Outline& Add_Outline(Base_Object& object, const char* name, Polygon shape, Outline_Layers layers)
{
    Node& node = Node::New(name, &object.Get_Node());
    auto& outline = node.Attach<Outline>();
    outline.m_Polygon = std::move(shape);
    outline.m_Layers = layers;
    node.Begin(outline);
    return outline;
}

void Add_Surface(Base_Object& holder, const Object_Surface& surface)
{
    holder.m_Is_Has_Children = true;
    holder.m_Collider_Can_Move = Add_Outline(holder, "Can_Move", surface.shape, Outline_Of::Can_Move);
    holder.m_Collider_Auto_Move = Add_Outline(holder, "Auto_Move", surface.Around(), Outline_Of::Auto_Move);
}

void Add_Touch(Base_Object& object, const Polygon& shape)
{
    Outline& touched = Add_Outline(object, "Collider_Drag", shape, Outline_Of::Touch);
    auto& collider = touched.Get_Node().Attach<Collider_Drag_Object>();
    collider.m_Collider = touched;
    collider.m_Base_Object = object;
    object.m_Collider_Drag_Object = collider;
    touched.Get_Node().Begin(collider);
}

Base_Object& Make_Surface_Holder(const char* own_class, Node& wrapper, const Object_Surface& surface)
{
    Node& node = Node::New(wrapper.m_Name, &wrapper);
    auto maker = Find_Component_Maker(own_class);
    auto& holder = maker ? dynamic_cast<Base_Object&>(maker(node)) : node.Attach<Base_Object>();
    holder.m_Type_Base_Object = {Type_Base_Object::Is_Obj_Holder};
    holder.m_Holder_Children = Node::New("Holder_Children", &node);
    Rect box = surface.shape.Bounds();
    Set_Corners(holder, surface.Outer(), {box.Centre().x, box.min.y});
    Add_Surface(holder, surface);
    Add_Touch(holder, surface.Around());

    Points points;
    surface.Add_Drop_Line(points);
    Json fields = Fields_Of_Points(points);
    Object_Names names(node, points, nullptr);
    Field_Reader reader(fields, names);
    holder.Read_Fields(reader);
    return holder;
}

Vec2 Get_Place_At_Rest(const Base_Object& holder, Vec2 point) { return holder.m_Holder_Children->Parent()->To_Local(point); }
