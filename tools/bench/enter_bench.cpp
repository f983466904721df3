#include "game/flow/app.h"
#include "game/flow/scene_change.h"
#include "game/flow/scene_loader.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"

#include <benchmark/benchmark.h>

/// All the work between the town map and a home that can be played in, its pictures included. Game time runs as fast as
/// it can, so what the player is made to wait on purpose isn't in it.
static void Enter_Home(benchmark::State& state)
{
    std::string save = (std::filesystem::temp_directory_path() / "enter_bench_XXXXXX").string();
    if (!mkdtemp(save.data())) return state.SkipWithError("no folder for the world");
    {
        App app({.baked = App::Default_Baked(), .save = save, .is_seen = false, .is_heard = false});
        auto go_to = [&](Type_Scene scene) {
            if (scene != Type_Scene::Loading) Load_Scene(scene);
            do {
                app.Step(1 / 60.f);
                app.Finish_Frame();
            } while (Global_Canvas::Instance->Get_Is_Loading_Scene() || LoadSceneManager::Instance->Get_Current_Scene() == Type_Scene::Loading);
        };
        go_to(Type_Scene::Loading); // until the town is there
        for (auto _ : state) {
            go_to(Type_Scene::Room_Normal_Floor_1);
            state.PauseTiming();
            if (!Data_Manager::Instance) state.SkipWithError("the home didn't open");
            DataSaved::Set_Type_Action_Change_Scene(Type_Action_Change_Scene::Room_To_Home);
            go_to(Type_Scene::Home);
            state.ResumeTiming();
        }
    }
    std::filesystem::remove_all(save);
}
BENCHMARK(Enter_Home)->Unit(benchmark::kMillisecond);
