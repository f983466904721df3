#pragma once
#include "engine/base/vec.h"

/// The window or, without one, the size asked for, in pixels.
Vec2 Screen_Size();
/// A window flatter than any phone or taller than a tablet has bars at both sides of the screen, each of that size.
Vec2 Bars();

/// What of a screen 19.2 units wide is clear of camera holes and round corners, counted from its middle.
Rect Safe_View();
/// The clear part in pixels from the top left corner; an empty one means all of the screen.
void Set_Safe_Area(Rect pixels);
