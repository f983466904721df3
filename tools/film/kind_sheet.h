#pragma once
#include <string>

/// A picture of all kinds whose drawings lie in a folder of content/drawings, each in all its states, at half the size
/// that they have in a room of 1920 pixels.
void Film_Kinds(const std::string& out, const std::string& folder);
