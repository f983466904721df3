#pragma once
#include <functional>

/// The built house that is open is emptied, or furnished as its room's file has it, and opened anew. What stood there is
/// gone; its people wait to be brought somewhere else. `on_leave` is told when it begins.
enum class Furnishing { Empty, Full };
void Furnish_House(Furnishing furnishing, std::function<void()> on_leave);
