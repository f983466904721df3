#pragma once

/// The built house that is open is emptied, or furnished as its room's file has it, and opened anew. What stood there is
/// gone; its people wait to be brought somewhere else.
enum class Furnishing { Empty, Full };
void Furnish_House(Furnishing furnishing);
