#pragma once
#include <string>
#include <vector>

/// What is wrong with the open room while nothing moves: a thing in two holders or in none, outside, or remembered
/// otherwise than it is. One line each.
std::vector<std::string> Check_Room();
