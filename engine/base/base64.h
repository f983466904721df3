#pragma once
#include <optional>
#include <string>
#include <string_view>

/// Bytes as letters that any text can hold.
std::string To_Base64(std::string_view bytes);
/// Nothing when the text isn't whole.
std::optional<std::string> From_Base64(std::string_view text);
