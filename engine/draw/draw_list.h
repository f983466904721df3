#pragma once
#include "engine/draw/renderable.h"

class Mask;

/// A place in the drawing order as two numbers: layer and order, then depth and age.
struct Draw_Key
{
    uint64_t rank = 0, depth = 0;

    Draw_Key() = default;
    Draw_Key(int layer, int order, float depth, uint32_t age);
    static uint64_t Rank(int layer, int order);

    bool operator==(const Draw_Key&) const = default;
    bool operator<(const Draw_Key& other) const { return rank != other.rank ? rank < other.rank : depth < other.depth; }
};

/// What one sorting group holds, or the scene outside all groups.
class Draw_List
{
public:
    /// True when something changed its place. Nearly sorted lists, as they are from frame to frame, take hardly any time.
    bool Sort();

private:
    friend class Draw_Order;
    struct Entry
    {
        Draw_Key key;
        Renderable* what;
    };
    std::vector<Entry> m_Entries;
    std::vector<Mask*> m_Masks;
    bool m_Unsorted = false;
};
