#include "game/core/colour_text.h"

#include <charconv>

std::string ToHex(Color colour)
{
    std::string text;
    for (float channel : {colour.r, colour.g, colour.b, colour.a}) {
        int byte = int(std::nearbyint(std::clamp(channel, 0.f, 1.f) * 255));
        for (int digit : {byte >> 4, byte & 15}) text += "0123456789ABCDEF"[digit];
    }
    return text;
}

std::optional<Color> hexToColor(std::string_view text)
{
    if (text.starts_with('#')) text.remove_prefix(1);
    else if (text.starts_with("0x")) text.remove_prefix(2);
    if (text.size() != 6 && text.size() != 8) return {};
    float channels[4] = {0, 0, 0, 1};
    for (size_t i = 0; i < text.size() / 2; i++) {
        int byte = 0;
        const char *start = text.data() + i * 2, *end = start + 2;
        if (*start == '-' || std::from_chars(start, end, byte, 16).ptr != end) return {};
        channels[i] = float(byte) / 255;
    }
    return Color{channels[0], channels[1], channels[2], channels[3]};
}
