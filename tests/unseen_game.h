#pragma once
#include "game/start/app.h"

#include <gtest/gtest.h>

/// The whole game without a window, in a new world that goes with the test.
struct Unseen_Game : testing::Test
{
    std::filesystem::path save = std::filesystem::temp_directory_path() / ("unseen_game_" + std::to_string(getpid()));
    std::unique_ptr<App> app = std::make_unique<App>(
        App::Settings{.baked = App::Default_Baked(), .save = save, .is_seen = false, .is_heard = false});

    ~Unseen_Game() override
    {
        app.reset();
        std::filesystem::remove_all(save);
    }
    void Run(float seconds)
    {
        for (int i = 0; i < int(seconds * 60 + 0.5f); ++i) {
            app->Step(1 / 60.f);
            app->Finish_Frame();
        }
    }
};
