#pragma once
#include "engine/content/drawing.h"
#include "engine/draw/renderable.h"

#include <optional>

/// A picture whose alpha decides where masked things are seen. Inside a sorting group it concerns that whole group;
/// outside any, what lies between its back and front limit. Masks side by side add up; what lies in a masked group
/// inside another masked one is cut by both.
class Mask : public Renderable
{
public:
    struct Limit
    {
        int layer = 0, order = 0;
        auto operator<=>(const Limit&) const = default;
    };
    Mask() : Renderable(Kind::Mask) {}
    const Picture* Get_Picture() const { return m_Picture; }
    void Set_Picture(const Picture* picture);
    /// Both limits count as inside. Without them it concerns everything in its list.
    void Set_Limits(Limit back, Limit front);

private:
    friend class Draw_Order;
    const Picture* m_Picture = nullptr;
    std::optional<std::pair<Limit, Limit>> m_Limits;
};
