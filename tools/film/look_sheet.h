#pragma once
#include <string>

/// A picture of people side by side, of whichever size they are: those who are built in ("default"), the spectators
/// ("crowd"), or, for a number, looks drawn by chance with that seed.
void Film_Looks(const std::string& out, const std::string& who, int first);
