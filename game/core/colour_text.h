#pragma once
#include "engine/base/vec.h"

#include <optional>
#include <string>
#include <string_view>

std::string ToHex(Color colour);                        ///< "FF0080FF": red, green, blue, alpha
std::optional<Color> hexToColor(std::string_view text); ///< six or eight digits, also after "#" or "0x"
