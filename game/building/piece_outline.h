#pragma once
#include "engine/draw/renderable.h"
#include "engine/shape/polygon.h"

class Base_Object;

/// A line around a piece of furniture while the house is being furnished: it may stay there, or not.
class Piece_Outline : public Renderable
{
public:
    static Piece_Outline* Add(Base_Object& object); ///< null without a shape

    void Show_Valid(bool is_Valid);
    void Draw(Quads& quads) const override;

private:
    Polygon m_Shape;
    const Picture* m_Dot = nullptr;
    bool m_Is_Valid = true;
};
