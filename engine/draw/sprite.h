#pragma once
#include "engine/content/drawing.h"
#include "engine/draw/renderable.h"

#include <optional>

/// A picture at its node. Its size can differ from its scale: the edges that the picture names keep theirs.
class Sprite : public Renderable
{
public:
    const Picture* Get_Picture() const { return m_Picture; }
    void Set_Picture(const Picture* picture); ///< null shows nothing
    Color Get_Color() const { return m_Color; }
    void Set_Color(Color color);
    void Set_Alpha(float alpha);
    /// The area it covers, in the node's space; without one the picture's own.
    Rect Area() const;
    void Set_Area(std::optional<Rect> area);
    /// Repeats sideways every so many units instead of stretching; 0 stretches.
    void Set_Tile(float width);

    Rect World_Bounds() const; ///< also while it is hidden
    bool Is_Painted_At(Vec2 point) const; ///< it hides there what lies behind

    void Draw(Quads& quads) const override;

private:
    void Draw_Stretched(Quads& quads, const Rect& area) const;
    void Draw_Tiled(Quads& quads, const Rect& area) const;
    void Draw_Part(Quads& quads, const Rect& part, const Rect& area) const;

    Tint m_Tint;
    const Picture* m_Picture = nullptr;
    std::optional<Rect> m_Area;
    float m_Tile = 0;
    Color m_Color;
};
