#include "engine/base/text.h"

#include <charconv>

template <class Number> static std::string Write(Number value)
{
    char buffer[64];
    return {buffer, std::to_chars(buffer, buffer + sizeof buffer, value).ptr};
}

template <class Number> static std::optional<Number> Read(std::string_view text)
{
    Number value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc{} || end != text.data() + text.size()) return {};
    return value;
}

std::string To_Text(float value) { return Write(value); }
std::string To_Text(int value) { return Write(value); }
std::string To_Text(long long value) { return Write(value); }
std::optional<int> To_Int(std::string_view text) { return Read<int>(text); }
std::optional<float> To_Float(std::string_view text) { return Read<float>(text); }

std::vector<std::string_view> Split(std::string_view text, char separator)
{
    std::vector<std::string_view> parts;
    for (size_t from = 0;;) {
        size_t to = text.find(separator, from);
        parts.push_back(text.substr(from, to - from));
        if (to == text.npos) return parts;
        from = to + 1;
    }
}

std::string_view Trim(std::string_view text)
{
    size_t from = text.find_first_not_of(" \t\r\n");
    if (from == text.npos) return {};
    return text.substr(from, text.find_last_not_of(" \t\r\n") - from + 1);
}
