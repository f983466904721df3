#include "engine/device/touch.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawing.h"
#include "game/objects/objects_in_room.h"
#include "game/props/school/art/painting_printer.h"
#include "tools/bench/new_game.h"

#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

/// The art room with its pictures there, and the painting left to the graphics chip.
class Art_Room : public New_Game
{
public:
    Art_Room()
    {
        Enter(Type_Scene::Room_School_Class_F2);
        Start_Drawing();
        glEnable(GL_RASTERIZER_DISCARD);
        for (int i = 0; i < 60; ++i) Draw();
    }
    ~Art_Room() { glDisable(GL_RASTERIZER_DISCARD); }
    void Draw()
    {
        Run_Frame();
        Draw_Frame();
    }
};

/// Each frame the largest brush goes across the whole board. Without a finger: what the room costs anyway.
static void Paint(benchmark::State& state, bool is_Painting)
{
    Art_Room room;
    Camera::Main()->Get_Node().Set_Position({-12.8f, 0});
    int frame = 0;
    auto finger = [&](Touch_Phase phase) {
        const Vec2 point{frame % 2 ? -15 : -10.6f, 2 + 1.5f * std::sin(float(++frame) / 20)};
        if (is_Painting) Report_Touch(1, phase, Camera::Main()->To_Pixel(point));
    };
    finger(Touch_Phase::Began);
    room.Draw();
    for (auto _ : state) {
        finger(Touch_Phase::Moved);
        room.Draw();
    }
    finger(Touch_Phase::Ended);
    room.Draw();
}
BENCHMARK_CAPTURE(Paint, across_the_board, true)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Paint, nothing, false)->Unit(benchmark::kMillisecond);

/// The frame in which a painting comes out of the printer and starts on its way to a file.
static void Print_Painting(benchmark::State& state)
{
    Art_Room room;
    auto* printer = Objects_In_Room::Find({60001, 0, 1600})->Get_Node().Get_Component<Painting_Printer>();
    for (auto _ : state) {
        printer->On_Button_OnClick(Type_Button_Maker::Start_Maker);
        room.Draw();
        state.PauseTiming();
        for (int i = 0; i < 150; ++i) room.Draw();
        state.ResumeTiming();
    }
}
BENCHMARK(Print_Painting)->Iterations(20)->Unit(benchmark::kMillisecond);
