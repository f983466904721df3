#pragma once
#include "engine/content/mark.h"

/// Turns a part of a drawing about a mark of it instead of about its own origin.
inline void Turn_About(Node& part, const Mark& mark, float degrees)
{
    const Vec2 pivot = mark ? mark.local : Vec2{};
    part.Set_Local_Angle(degrees);
    part.Set_Local_Position(pivot - Turned(pivot, degrees));
}
