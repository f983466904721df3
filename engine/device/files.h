#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

/// Where this computer keeps a player's world.
std::filesystem::path Player_Folder();
/// The app's private folder, where all that the player made is kept: that one, unless another was set.
const std::filesystem::path& Data_Folder();
/// Another folder from now on; it is made when it isn't there. Say it before anything is read.
void Set_Data_Folder(const std::filesystem::path& folder);

/// Paths are relative to the private folder.
std::optional<std::string> Read_File(const std::filesystem::path& path);
/// The file is whole or as it was before, whatever happens. False when it could not be written.
bool Write_File(const std::filesystem::path& path, std::string_view content);
