#pragma once
#include "engine/content/drawing.h"

#include <memory>

/// A colour as it goes into the batch: its alpha multiplied in. With alpha 0 but colours left it adds light.
struct Tint
{
    uint32_t bits = 0xFFFFFFFF;

    Tint() = default;
    Tint(Color color, bool adds_light = false);
};

struct Vertex
{
    Vec2 place;
    uint16_t u, v;
    Tint tint;
    uint32_t atlas_and_masks; ///< bytes: atlas layer, first mask, number of masks, 1 when seen outside them
};

/// Takes the pictures that a renderable consists of, back to front.
class Quads
{
public:
    /// The whole picture; `place` leads from the picture's space to the world.
    void Add(const Picture& picture, const Affine& place, Tint tint = {}) { Add(picture, picture.area, place, tint); }
    /// Fading from one colour at its upper edge to another at the lower one.
    void Add(const Picture& picture, const Affine& place, Tint top, Tint bottom)
    {
        Add(picture, place, top);
        m_Next[-4].tint = m_Next[-3].tint = bottom;
    }
    /// Stretched to an area of that space.
    void Add(const Picture& picture, const Rect& area, const Affine& place, Tint tint)
    {
        Put({picture.u0, picture.v0, picture.u1, picture.v1}, picture.atlas, area, place, tint);
    }
    /// Only a part of the picture; (0,0) is its top left corner, (1,1) the bottom right one.
    void Add_Part(const Picture& picture, const Rect& part, const Rect& area, const Affine& place, Tint tint);

private:
    friend class Draw_Order;
    struct Window { uint16_t u0, v0, u1, v1; };

    void Put(Window window, uint8_t atlas, const Rect& area, const Affine& place, Tint tint)
    {
        if (m_Next == m_End) Make_Room();
        Vertex* corner = m_Next;
        m_Next += 4;
        Vec2 size = area.Size(), start = place * area.min;
        Vec2 right{place.a * size.x, place.b * size.x}, up{place.c * size.y, place.d * size.y};
        uint32_t info = m_Masks | atlas;
        corner[0] = {start, window.u0, window.v1, tint, info};
        corner[1] = {start + right, window.u1, window.v1, tint, info};
        corner[2] = {start + right + up, window.u1, window.v0, tint, info};
        corner[3] = {start + up, window.u0, window.v0, tint, info};
    }
    void Make_Room();

    size_t Count() const { return size_t(m_Next - m_All.get()) / 4; }
    void Clear();
    void Copy(const Vertex* quads, size_t count);
    /// Until Stop_Replacing, what is added takes the place of these quads. False when it was more or less than before.
    void Start_Replacing(size_t first, size_t count)
    {
        m_Kept_Next = m_Next;
        m_Kept_End = m_End;
        m_Next = m_All.get() + first * 4;
        m_End = m_Next + count * 4;
        m_Replacing = true;
        m_Overflowed = false;
    }
    bool Stop_Replacing()
    {
        bool fits = !m_Overflowed && m_Next == m_End;
        m_Next = m_Kept_Next;
        m_End = m_Kept_End;
        m_Replacing = false;
        return fits;
    }

    std::unique_ptr<Vertex[]> m_All;
    size_t m_Capacity = 0; ///< vertices
    Vertex *m_Next = nullptr, *m_End = nullptr;
    uint32_t m_Masks = 0;

    Vertex *m_Kept_Next = nullptr, *m_Kept_End = nullptr;
    bool m_Replacing = false, m_Overflowed = false;
    Vertex m_Overflow[4];
};
