#include "game/building/piece_outline.h"

#include "engine/content/library.h"
#include "game/building/shelf/catalogue.h"
#include "game/objects/collider_drag_object.h"

static constexpr float Width = 0.07f;

Piece_Outline* Piece_Outline::Add(Base_Object& object)
{
    auto& touched = object.m_Collider_Drag_Object;
    const Drawing* drawing = Content::Find_Drawing("build/outline_dot");
    if (!touched || !touched->m_Collider || !drawing) return nullptr;
    Node& node = Node::New("Outline", &touched->Get_Node());
    auto& line = node.Attach<Piece_Outline>();
    line.m_Shape = touched->m_Collider->m_Polygon;
    line.m_Dot = &drawing->parts.at(0).picture;
    if (object.m_Sprite) {
        line.Set_Layer(object.m_Sprite->Layer());
        line.Set_Order(object.m_Sprite->Order());
    }
    object.m_All_Sprite_Same_Order_Sprite.push_back(line);
    node.Begin(line);
    return &line;
}

void Piece_Outline::Show_Valid(bool is_Valid)
{
    if (std::exchange(m_Is_Valid, is_Valid) != is_Valid) Changed();
}

void Piece_Outline::Draw(Quads& quads) const
{
    const Affine& world = Get_Node().World();
    const Tint tint(Catalogue::Get_Color_Valid_Outline(m_Is_Valid));
    for (size_t i = 0; i < m_Shape.points.size(); ++i) {
        Vec2 from = world * m_Shape.points[i], to = world * m_Shape.points[(i + 1) % m_Shape.points.size()];
        float length = Distance(from, to);
        if (length == 0) continue;
        Vec2 along = (to - from) / length;
        // The dot's middle is stretched along the line.
        quads.Add_Part(*m_Dot, {{0.5f, 0}, {0.5f, 1}}, {{0, -Width / 2}, {length, Width / 2}}, {along.x, along.y, -along.y, along.x, from.x, from.y}, tint);
        quads.Add(*m_Dot, {{-Width / 2, -Width / 2}, {Width / 2, Width / 2}}, {1, 0, 0, 1, from.x, from.y}, tint);
    }
}
