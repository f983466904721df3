#pragma once
#include <stdexcept>
#include <string>

/// What a value isn't, or a text that isn't JSON.
struct Json_Error : std::runtime_error
{
    explicit Json_Error(const std::string& what, size_t position = 0) : std::runtime_error(what), at(position) {}
    size_t at; ///< in the text
};
