#include "engine/device/files.h"

#include "engine/base/log.h"

#include <SDL.h>
#include <fcntl.h>
#include <pwd.h>
#include <unistd.h>

#include <fstream>
#include <memory>
#include <sstream>

namespace fs = std::filesystem;

static fs::path s_Folder;

fs::path Player_Folder()
{
    // Without it there would be another world in every folder.
    if (const passwd* player = getpwuid(getuid())) setenv("HOME", player->pw_dir, 0);
    std::unique_ptr<char, void (*)(void*)> folder(SDL_GetPrefPath("", "fern_hollow"), SDL_free);
    if (folder) return folder.get();
    // It can't be made. Whoever tries to save there learns why.
    if (const char* data = std::getenv("XDG_DATA_HOME")) return fs::path(data) / "fern_hollow";
    const char* home = std::getenv("HOME");
    return fs::path(home ? home : "/") / ".local/share/fern_hollow";
}

const fs::path& Data_Folder()
{
    if (s_Folder.empty()) Set_Data_Folder(Player_Folder());
    return s_Folder;
}

void Set_Data_Folder(const fs::path& folder)
{
    s_Folder = folder;
    std::error_code failure;
    fs::create_directories(folder, failure);
    if (failure) Log_Error("The folder ", folder.string(), " can't be made: ", failure.message());
}

std::optional<std::string> Read_File(const fs::path& path)
{
    std::ifstream file(Data_Folder() / path, std::ios::binary);
    if (!file) return {};
    std::ostringstream content;
    content << file.rdbuf();
    return std::move(content).str();
}

static bool Write_All(int file, std::string_view content)
{
    while (!content.empty()) {
        ssize_t written = write(file, content.data(), content.size());
        if (written < 0) return false;
        content.remove_prefix(written);
    }
    return fsync(file) == 0;
}

bool Write_File(const fs::path& path, std::string_view content)
{
    fs::path target = Data_Folder() / path, unfinished = target.string() + ".new";
    std::error_code failure;
    fs::create_directories(target.parent_path(), failure);

    int file = open(unfinished.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    bool is_whole = file >= 0 && Write_All(file, content);
    if (file >= 0) close(file);
    if (is_whole) fs::rename(unfinished, target, failure);
    if (is_whole && !failure) return true;
    Log_Error("Can't write ", target.string());
    fs::remove(unfinished, failure);
    return false;
}
