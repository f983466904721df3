#include "game/props/shared/liquids/water_source.h"

#include "game/objects/collider_drag_object.h"

REGISTER_COMPONENT(WaterInfo)

bool Is_Same_Color(Color a, Color b)
{
    float r = a.r - b.r, g = a.g - b.g, blue = a.b - b.b, alpha = a.a - b.a;
    return r * r + g * g + blue * blue + alpha * alpha < 1e-5f; // stored with eight bits
}

Outline& Make_Water_Source(Node& parent, Vec2 outlet, float half_width, float depth)
{
    Node& source = Node::New("Water", &parent, outlet);
    source.Set_Active(false);
    source.Add<WaterInfo>();
    auto& shape = source.Attach<Outline>();
    shape.m_Polygon = Polygon::Box({-half_width, -depth}, {half_width, 0});
    shape.m_Layers = Outline_Of::Water;
    source.Begin(shape);
    return shape;
}
