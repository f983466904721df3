#pragma once
#include <filesystem>
#include <stdexcept>

/// Everything that is wrong with the sounds of a content folder, a line each: "sounds/effects.txt:12: unknown source
/// 'flut'; ..."
struct Sound_Errors : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Renders `effects.txt` and `scores/` of the folder content/sounds into an Ogg file each, and `sounds.json`, which
/// tells the game what there is. Only what changed since the last time is rendered. Returns how many that were.
int Bake_Sounds(const std::filesystem::path& content, const std::filesystem::path& out);
