#include "engine/device/touch.h"
#include "engine/draw/camera.h"
#include "engine/draw/draw_order.h"
#include "engine/draw/drawing.h"
#include "game/core/place_types.h"
#include "game/objects/objects_in_room.h"
#include "game/props/school/art/painting_printer.h"
#include "tools/bench/new_game.h"

#include <epoxy/gl.h>

#include <iostream>

/// The processor's time of this thread: what else the machine does isn't in it, nor are the threads that write files.
static double Now()
{
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}

/// How much longer frames take in the art room while the largest brush goes across the whole board in each, while the
/// picture is then stored, and while it is printed.
void Print_Painting_Figures()
{
    New_Game game;
    Start_Drawing();
    game.Enter(Type_Scene::Room_School_Class_F2);
    Camera::Main()->Get_Node().Set_Position({-12.8f, 0});
    glEnable(GL_RASTERIZER_DISCARD);
    auto frames = [&](int count, auto&& before_each) {
        std::vector<double> times;
        for (int i = 0; i < count; ++i) {
            double start = Now();
            before_each(i);
            game.Run_Frame();
            Draw_Order::Update();
            times.push_back(Now() - start);
            Draw_Frame(); // the graphics chip's work
        }
        std::ranges::sort(times);
        return times;
    };
    auto nothing = [](int) {};
    auto median = [](const std::vector<double>& times) { return times[times.size() / 2]; };
    auto print = [](const char* name, double value) {
        std::cout << "figure " << name << ' ' << std::round(value * 100) / 100 << std::endl;
    };

    frames(120, nothing);
    const double rest = median(frames(300, nothing));
    auto stroke = [](int i) {
        const Vec2 point{i % 2 ? -15 : -10.6f, 2 + 1.5f * std::sin(float(i) / 20)};
        Report_Touch(1, i ? Touch_Phase::Moved : Touch_Phase::Began, Camera::Main()->To_Pixel(point));
    };
    print("painting_ms", median(frames(300, stroke)) - rest);

    // The least of several counts: what disturbed the others wasn't their own.
    auto* printer = Objects_In_Room::Find({60001, 0, 1600})->Get_Node().Get_Component<Painting_Printer>();
    double storing = 1e9, printing = 1e9;
    for (int i = 0; i < 8; ++i) {
        frames(3, stroke);
        Report_Touch(1, Touch_Phase::Ended, {});
        storing = std::min(storing, frames(90, nothing).back() - rest);
        printing = std::min(printing, frames(1, [&](int) { printer->On_Button_OnClick(Type_Button_Maker::Start_Maker); }).back() - rest);
        frames(150, nothing);
    }
    glDisable(GL_RASTERIZER_DISCARD);
    print("storing_a_painting_longest_ms", storing);
    print("printing_ms", printing);
}
