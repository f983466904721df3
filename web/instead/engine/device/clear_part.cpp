#include "engine/device/clear_part.h"

#include <emscripten.h>

/// page.html has the browser's insets.
std::optional<Rect> Clear_Part(SDL_Window*)
{
    auto inset = [](const char* edge) {
        return float(
            EM_ASM_DOUBLE({ return parseFloat(getComputedStyle(document.documentElement).getPropertyValue(UTF8ToString($0))); }, edge));
    };
    const float width = float(EM_ASM_DOUBLE(return innerWidth)), height = float(EM_ASM_DOUBLE(return innerHeight));
    return Rect{{inset("--left") / width, inset("--top") / height}, {1 - inset("--right") / width, 1 - inset("--bottom") / height}};
}
