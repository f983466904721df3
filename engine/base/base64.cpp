#include "engine/base/base64.h"

#include <cstdint>

static constexpr std::string_view Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string To_Base64(std::string_view bytes)
{
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (size_t i = 0; i < bytes.size(); i += 3) {
        uint32_t three = 0;
        for (size_t k = 0; k < 3; ++k) three = three << 8 | (i + k < bytes.size() ? uint8_t(bytes[i + k]) : 0);
        for (size_t k = 0; k < 4; ++k) text += i + k <= bytes.size() ? Letters[three >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

std::optional<std::string> From_Base64(std::string_view text)
{
    if (text.size() % 4) return {};
    size_t end = text.size();
    while (end && text.size() - end < 2 && text[end - 1] == '=') --end;
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    uint32_t bits = 0;
    int count = 0;
    for (char letter : text.substr(0, end)) {
        size_t value = Letters.find(letter);
        if (value == Letters.npos) return {};
        bits = bits << 6 | uint32_t(value);
        count += 6;
        if (count < 8) continue;
        count -= 8;
        bytes += char(bits >> count & 255);
    }
    return bytes;
}
