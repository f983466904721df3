#include "game/building/wall_moving.h"

REGISTER_COMPONENT(Wall_Moving)

bool Wall_Moving::Check_Can_Holder_Object(const Rect& print) const
{
    return m_Collider_Check_Move && std::ranges::all_of(Polygon::Box(print.min, print.max).points,
                                                        [this](Vec2 corner) { return m_Collider_Check_Move->Contains(corner); });
}
