#include "engine/draw/draw_list.h"

#include <bit>

uint64_t Draw_Key::Rank(int layer, int order) { return uint64_t(uint32_t(layer) ^ 0x80000000u) << 32 | (uint32_t(order) ^ 0x80000000u); }

Draw_Key::Draw_Key(int layer, int order, float at_depth, uint32_t age) : rank(Rank(layer, order))
{
    uint32_t bits = std::bit_cast<uint32_t>(at_depth + 0.f); // no negative zero
    uint32_t rising = bits & 0x80000000u ? ~bits : bits | 0x80000000u;
    depth = uint64_t(~rising) << 32 | age;
}

bool Draw_List::Sort()
{
    if (!m_Unsorted) return false;
    m_Unsorted = false;

    size_t shifts_left = m_Entries.size() * 8;
    bool moved = false;
    for (size_t i = 1; i < m_Entries.size(); ++i) {
        if (!(m_Entries[i].key < m_Entries[i - 1].key)) continue;
        moved = true;
        Entry entry = m_Entries[i];
        size_t place = i;
        for (; place > 0 && entry.key < m_Entries[place - 1].key && shifts_left; --place, --shifts_left)
            m_Entries[place] = m_Entries[place - 1];
        m_Entries[place] = entry;
        if (!shifts_left) {
            std::sort(m_Entries.begin(), m_Entries.end(), [](auto& a, auto& b) { return a.key < b.key; });
            break;
        }
    }
    return moved;
}
