#pragma once
#include "engine/content/drawing.h"
#include "engine/content/pixels.h"

/// What a brush prints: how much of each pixel it covers, 0 to 255.
struct Brush_Print
{
    int width = 0, height = 0;
    std::vector<uint8_t> covers;

    Brush_Print() = default;
    /// A white drawing, so large that it reaches as many pixels from its middle.
    Brush_Print(const Pixels& drawing, float reach);
};

/// A picture of pixels that the game makes: painted by the player, or read from a file. Painting it costs as much as is
/// painted, and nothing while nobody does.
class Painted_Picture
{
public:
    /// `area`: where it lies, as in a drawing.
    Painted_Picture(const Pixels& pixels, const Rect& area);
    ~Painted_Picture();
    Painted_Picture(const Painted_Picture&) = delete;

    const Picture& Get_Picture() const { return m_Picture; }
    Pixels Get_Pixels() const;

    /// Prints at a point of the area.
    void Print(const Brush_Print& brush, Vec2 point, Color color);
    /// Puts another picture over it, by its own area.
    void Put_On(const Picture& picture);
    /// Brings all prints since the last time to the screen, where `place` leads from the area to the world. False when
    /// there were none.
    bool Show_Changes(const Affine& place);

private:
    uint32_t* Row(int y) { return m_Image.all.data() + size_t(y + Image::Rim) * size_t(m_Stride) + Image::Rim; }
    Vec2 To_Pixel(Vec2 point) const;
    void Changed(int left, int top, int right, int bottom);
    void Fill_Rim();

    Painted_Image m_Image;
    Picture m_Picture;
    int m_Stride;
    int m_Left = 0, m_Top = 0, m_Right = 0, m_Bottom = 0; ///< what has changed, in pixels
};
