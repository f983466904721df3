#include "engine/draw/draw_order.h"
#include "engine/draw/drawing.h"
#include "game/core/kinds.h"
#include "game/core/place_types.h"
#include "game/rooms/house_controller.h"
#include "tools/bench/new_game.h"

#include <benchmark/benchmark.h>

/// A room where forty people stand about, breathe and blink: all the work of a frame but the painting.
static void Crowded_Room(benchmark::State& state)
{
    constexpr int people = 40, a_second = 60;
    New_Game game;
    game.Enter(Type_Scene::Room_Normal_Floor_1);
    Start_Drawing();
    for (int i = 0; i < people; ++i)
        House_Controller::Instance->Add_New_Item({.key = {Kinds::Character_Default, 10 + i, 0},
                                                  .place = {float(i % 20) - 10, -3 - 0.05f * float(i)},
                                                  .then = Type_Create_From_New::Normal});
    for (int i = 0; i < 2 * a_second; ++i) game.Run_Frame();
    Draw_Frame();
    for (auto _ : state) {
        game.Run_Frame();
        Draw_Order::Update();
    }
}
BENCHMARK(Crowded_Room)->Name("40 people, an idle frame")->Unit(benchmark::kMillisecond);
