#include "game/building/piece_outline.h"

#include "engine/content/library.h"
#include "game/objects/base_object.h"

/// The piece lies on it: half of it is seen.
static constexpr float Width = 0.2f;

/// Rounds all corners, by cutting them off twice.
static std::vector<Vec2> Round_Off(std::vector<Vec2> points)
{
    for (int round = 0; round < 2; ++round) {
        std::vector<Vec2> rounder;
        for (size_t i = 0; i < points.size(); ++i) {
            Vec2 from = points[i], to = points[(i + 1) % points.size()];
            rounder.push_back(Lerp(from, to, 0.25f));
            rounder.push_back(Lerp(from, to, 0.75f));
        }
        points = std::move(rounder);
    }
    return points;
}

Piece_Outline* Piece_Outline::Add(Base_Object& object, const Polygon& shape)
{
    const Drawing* drawing = Content::Find_Drawing("build/outline_dot");
    if (!drawing || !object.m_Sprite) return nullptr;
    Node& node = Node::New("Outline", &object.Get_Node());
    constexpr float right_behind = 1e-5f;
    node.Set_Local_Depth(right_behind);
    auto& line = node.Attach<Piece_Outline>();
    line.m_Line = Round_Off(shape.points);
    line.m_Dot = &drawing->parts.at(0).picture;
    line.Set_Layer(object.m_Sprite->Layer());
    line.Set_Order(object.m_Sprite->Order());
    std::erase_if(object.m_All_Sprite_Same_Order_Sprite, [](auto& gone) { return !gone; });
    object.m_All_Sprite_Same_Order_Sprite.push_back(line);
    node.Begin(line);
    return &line;
}

void Piece_Outline::Set_Color(Color color)
{
    if (std::exchange(m_Color, color) != color) Changed();
}

void Piece_Outline::Draw(Quads& quads) const
{
    const Affine& world = Get_Node().World();
    const Tint tint(m_Color);
    for (size_t i = 0; i < m_Line.size(); ++i) {
        Vec2 from = world * m_Line[i], to = world * m_Line[(i + 1) % m_Line.size()];
        float length = Distance(from, to);
        if (length == 0) continue;
        Vec2 along = (to - from) / length;
        // The middle of the dot is stretched along the line.
        quads.Add_Part(*m_Dot, {{0.5f, 0}, {0.5f, 1}}, {{0, -Width / 2}, {length, Width / 2}},
                       {along.x, along.y, -along.y, along.x, from.x, from.y}, tint);
        quads.Add(*m_Dot, {{-Width / 2, -Width / 2}, {Width / 2, Width / 2}}, {1, 0, 0, 1, from.x, from.y}, tint);
    }
}
