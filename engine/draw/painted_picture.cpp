#include "engine/draw/painted_picture.h"

#include "engine/draw/atlas.h"
#include "engine/draw/changed_parts.h"

Brush_Print::Brush_Print(const Pixels& drawing, float reach)
{
    const float scale = reach * 2 / float(std::max({drawing.width, drawing.height, 1}));
    auto size = [scale](int length) { return std::max(int(std::lround(float(length) * scale)), 1); };
    const Pixels scaled = drawing.Scaled(size(drawing.width), size(drawing.height));
    width = scaled.width;
    height = scaled.height;
    for (uint32_t pixel : scaled.all) covers.push_back(uint8_t(pixel >> 24));
}

Painted_Picture::Painted_Picture(const Pixels& pixels, const Rect& area)
{
    m_Image.width = uint16_t(pixels.width);
    m_Image.height = uint16_t(pixels.height);
    m_Picture.image = &m_Image;
    m_Picture.area = area;
    m_Stride = m_Image.Columns() * Image::Grid;
    m_Image.all.resize(size_t(m_Stride) * size_t(m_Image.Rows() * Image::Grid));
    for (int y = 0; y < pixels.height; ++y) std::copy_n(pixels.Row(y), pixels.width, Row(y));
    Fill_Rim();
}

Painted_Picture::~Painted_Picture() { Atlas::Release(m_Image); }

Pixels Painted_Picture::Get_Pixels() const
{
    Pixels pixels(m_Image.width, m_Image.height, 0);
    for (int y = 0; y < pixels.height; ++y)
        std::copy_n(m_Image.all.data() + size_t(y + Image::Rim) * size_t(m_Stride) + Image::Rim, pixels.width, pixels.Row(y));
    return pixels;
}

Vec2 Painted_Picture::To_Pixel(Vec2 point) const
{
    const Vec2 size = m_Picture.area.Size();
    return {(point.x - m_Picture.area.min.x) / size.x * float(m_Image.width),
            (m_Picture.area.max.y - point.y) / size.y * float(m_Image.height)};
}

/// Smoothing reads beyond the edge: it finds there what is at the edge.
void Painted_Picture::Fill_Rim()
{
    const int rows = m_Image.Rows() * Image::Grid, right = Image::Rim + m_Image.width, bottom = Image::Rim + m_Image.height;
    for (int y = Image::Rim; y < bottom; ++y) {
        uint32_t* row = m_Image.all.data() + size_t(y) * size_t(m_Stride);
        std::fill(row, row + Image::Rim, row[Image::Rim]);
        std::fill(row + right, row + m_Stride, row[right - 1]);
    }
    auto copy = [this](int from, int to) {
        std::copy_n(m_Image.all.data() + size_t(from) * size_t(m_Stride), m_Stride, m_Image.all.data() + size_t(to) * size_t(m_Stride));
    };
    for (int y = 0; y < Image::Rim; ++y) copy(Image::Rim, y);
    for (int y = bottom; y < rows; ++y) copy(bottom - 1, y);
}

void Painted_Picture::Changed(int left, int top, int right, int bottom)
{
    if (m_Left == m_Right) m_Left = left, m_Top = top, m_Right = right, m_Bottom = bottom;
    m_Left = std::min(m_Left, left), m_Top = std::min(m_Top, top);
    m_Right = std::max(m_Right, right), m_Bottom = std::max(m_Bottom, bottom);
}

/// Of 255 parts, rounded.
static uint32_t Part_Of_255(uint32_t product) { return (product + 128 + ((product + 128) >> 8)) >> 8; }

void Painted_Picture::Print(const Brush_Print& brush, Vec2 point, Color color)
{
    const Vec2 middle = To_Pixel(point);
    const int x = int(std::lround(middle.x - float(brush.width) / 2)), y = int(std::lround(middle.y - float(brush.height) / 2));
    const int left = std::max(x, 0), right = std::min(x + brush.width, int(m_Image.width));
    const int top = std::max(y, 0), bottom = std::min(y + brush.height, int(m_Image.height));
    if (left >= right || top >= bottom) return;

    auto part = [](float value) { return uint8_t(std::lround(std::clamp(value, 0.f, 1.f) * 255)); };
    const uint8_t paint[4]{part(color.r), part(color.g), part(color.b), 255};
    for (int line = top; line < bottom; ++line) {
        auto* pixels = reinterpret_cast<uint8_t*>(Row(line) + left);
        const uint8_t* covers = brush.covers.data() + size_t(line - y) * size_t(brush.width) + size_t(left - x);
        for (int i = 0; i < right - left; ++i)
            for (int k = 0; k < 4; ++k) {
                uint8_t& here = pixels[i * 4 + k];
                here = uint8_t(Part_Of_255(uint32_t(paint[k] * covers[i] + here * (255 - covers[i]))));
            }
    }
    Changed(left, top, right, bottom);
}

void Painted_Picture::Put_On(const Picture& picture)
{
    const Vec2 from = To_Pixel({picture.area.min.x, picture.area.max.y}), to = To_Pixel({picture.area.max.x, picture.area.min.y});
    const int x = int(std::lround(from.x)), y = int(std::lround(from.y));
    const Pixels scaled =
        Unpack_Pixels(*picture.image).Scaled(std::max(int(std::lround(to.x)) - x, 1), std::max(int(std::lround(to.y)) - y, 1));
    const int left = std::max(x, 0), right = std::min(x + scaled.width, int(m_Image.width));
    for (int line = std::max(y, 0); line < std::min(y + scaled.height, int(m_Image.height)); ++line)
        for (int column = left; column < right; ++column) {
            const uint32_t over = scaled.Row(line - y)[column - x], below = Row(line)[column];
            uint32_t both = 0;
            for (int shift = 0; shift < 32; shift += 8)
                both |= std::min((over >> shift & 255) + Part_Of_255((below >> shift & 255) * (255 - (over >> 24))), 255u) << shift;
            Row(line)[column] = both;
        }
    Changed(0, 0, m_Image.width, m_Image.height);
}

bool Painted_Picture::Show_Changes(const Affine& place)
{
    if (m_Left == m_Right) return false;
    Fill_Rim();
    Atlas::Bring_Part(m_Image, m_Left, m_Top, m_Right, m_Bottom);
    const float a_pixel = m_Picture.area.Size().x / float(m_Image.width);
    const Vec2 first{m_Picture.area.min.x, m_Picture.area.max.y};
    auto corner = [&](int x, int y) { return Vertex{place * (first + Vec2{float(x), float(-y)} * a_pixel), 0, 0, {}, 0}; };
    constexpr int smoothed = 2; // pixels around, also of what is seen smaller
    const int left = m_Left - smoothed, top = m_Top - smoothed, right = m_Right + smoothed, bottom = m_Bottom + smoothed;
    const Vertex corners[]{corner(left, bottom), corner(right, bottom), corner(right, top), corner(left, top)};
    Changed_Parts::Add(corners, 1);
    m_Left = m_Right = 0;
    return true;
}
