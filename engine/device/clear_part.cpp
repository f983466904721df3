#include "engine/device/clear_part.h"

#include <SDL2/SDL_video.h>

/// Only a window that covers the whole screen can meet one.
std::optional<Rect> Clear_Part(SDL_Window* window)
{
    SDL_Rect whole, clear;
    const int display = SDL_GetWindowDisplayIndex(window);
    const bool covers_all = SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN;
    if (!covers_all || SDL_GetDisplayBounds(display, &whole) != 0 || SDL_GetDisplayUsableBounds(display, &clear) != 0) return {};
    auto part = [&](int x, int y) { return Vec2{float(x - whole.x) / float(whole.w), float(y - whole.y) / float(whole.h)}; };
    return Rect{part(clear.x, clear.y), part(clear.x + clear.w, clear.y + clear.h)};
}
