#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"
#include "game/core/place_types.h"
#include "game/core/places.h"
#include "game/flow/scenes.h"
#include "tools/bench/new_game.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <iostream>

/// Each place that can be entered, five times from the town map: all the work until it is seen, and what its pictures take.
/// Game time runs as fast as it can, so what the player is made to wait on purpose isn't in it; the fastest counts, because what else
/// the machine does only makes it slower.
static void Open_Places(benchmark::State& state)
{
    using Clock = std::chrono::steady_clock;
    New_Game game;
    Draw_Frame();
    for (auto _ : state)
        for (const Place& place : All_Places()) {
            if (!Find_Scene(place.scene)) continue;
            std::array<double, 5> times;
            for (double& time : times) {
                auto start = Clock::now();
                game.Enter(place.scene);
                Draw_Frame();
                time = std::chrono::duration<double, std::milli>(Clock::now() - start).count();
                if (&time == &times.back())
                    std::cout << "figure textures_" << Name_Of(place.house) << "_mb " << Painter::Get_Texture_Megabytes() << std::endl;
                game.Leave();
                Draw_Frame();
            }
            std::cout << "figure opening_" << Name_Of(place.house) << "_ms " << std::lround(std::ranges::min(times)) << std::endl;
        }
}
BENCHMARK(Open_Places)->Name("every place opens")->Iterations(1)->Unit(benchmark::kSecond);
