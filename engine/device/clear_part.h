#pragma once
#include "engine/base/vec.h"

#include <optional>

struct SDL_Window;

/// What of the window is clear of camera holes and round corners, in parts of it from the top left corner; nothing when
/// all of it is.
std::optional<Rect> Clear_Part(SDL_Window* window);
