#include "engine/device/screen_shape.h"

static Rect s_Safe_Pixels;

void Set_Safe_Area(Rect pixels) { s_Safe_Pixels = pixels; }

Rect Safe_View()
{
    Vec2 size = Screen_Size();
    float unit = 19.2f / size.x;
    Rect pixels = s_Safe_Pixels == Rect{} ? Rect{{}, size} : s_Safe_Pixels;
    auto to_view = [&](Vec2 pixel) { return Vec2{pixel.x - size.x / 2, size.y / 2 - pixel.y} * unit; };
    Vec2 top_left = to_view(pixels.min), bottom_right = to_view(pixels.max);
    return {{top_left.x, bottom_right.y}, {bottom_right.x, top_left.y}};
}
