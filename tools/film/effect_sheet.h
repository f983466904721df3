#pragma once
#include <span>
#include <string>

/// A picture of effects, two a row: what each looks like from moment to moment.
void Film_Effects(const std::string& out, std::span<const std::string> names);
