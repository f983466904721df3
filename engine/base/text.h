#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Numbers and lists as text, the same in every country.

/// The shortest text that reads back to the same number: 0.1 is "0.1", 2 is "2".
std::string To_Text(float value);
std::string To_Text(int value);
std::string To_Text(long long value);

/// The whole text as a number, else nothing.
std::optional<int> To_Int(std::string_view text);
std::optional<float> To_Float(std::string_view text);

std::vector<std::string_view> Split(std::string_view text, char separator);
std::string_view Trim(std::string_view text);
