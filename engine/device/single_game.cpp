#include "engine/device/single_game.h"

#include <atomic>
#include <cerrno>
#include <csignal>
#include <string>
#include <utility>

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

static std::atomic<bool> s_Second_Start = false;

bool Take_Second_Start() { return s_Second_Start.exchange(false); }

/// Its number stands in the file that it has locked.
static void Ask_For_Window(int file)
{
    char text[16] = {};
    if (pread(file, text, sizeof text - 1, 0) <= 0) return;
    if (int game = std::atoi(text); game > 1) kill(game, SIGUSR1);
}

bool Own_World(const std::filesystem::path& folder)
{
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    int file = open((folder / "playing").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600); // stays open until the process ends
    if (file < 0) return true; // nothing can be written there, by nobody
    std::signal(SIGUSR1, [](int) { s_Second_Start = true; });

    constexpr int tries = 20, pause = 100'000; // an earlier game may still be closing
    for (int i = 0; i < tries; ++i) {
        if (flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) {
            const std::string number = std::to_string(getpid()) + '\n';
            if (ftruncate(file, 0) == 0) std::ignore = pwrite(file, number.data(), number.size(), 0);
            return true;
        }
        if (i == 0) Ask_For_Window(file);
        usleep(pause);
    }
    close(file);
    return false;
}
