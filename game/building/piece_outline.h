#pragma once
#include "engine/draw/renderable.h"
#include "engine/shape/polygon.h"

class Base_Object;

/// A line around a piece of furniture while the house is being furnished: white, or green and red while it is held.
class Piece_Outline : public Renderable
{
public:
    static Piece_Outline* Add(Base_Object& object, const Polygon& shape); ///< null without its picture

    void Set_Color(Color color);
    void Draw(Quads& quads) const override;

private:
    std::vector<Vec2> m_Line;
    const Picture* m_Dot = nullptr;
    Color m_Color;
};
