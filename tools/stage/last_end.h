#pragma once
#include <filesystem>
#include <string>
#include <vector>

/// What the open room holds when the game ends, in a file beside the saved world: a kill may come before the next start.
void Remember_Last_End(const std::filesystem::path& save);
/// Adds what is missing here since then; once, for from now on things may be eaten.
void Compare_With_Last_End(const std::filesystem::path& save, std::vector<std::string>& problems);
