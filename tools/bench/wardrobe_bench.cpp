#include "engine/draw/atlas.h"
#include "engine/draw/draw_order.h"
#include "engine/draw/drawing.h"
#include "game/core/place_types.h"
#include "game/dressing/room/ui_room_makeup.h"
#include "tools/bench/new_game.h"

#include <benchmark/benchmark.h>

#include <ctime>

/// Milliseconds of processor time, of all threads.
static double Cost_Of(auto&& work)
{
    std::clock_t start = std::clock();
    work();
    return 1000. * double(std::clock() - start) / CLOCKS_PER_SEC;
}

/// A finger throws the lists of all tabs from end to end, seen for the first time. What counts is the longest frame, with
/// its new pictures but without the painting.
static void Whole_Wardrobe(benchmark::State& state)
{
    constexpr float a_throw = 0.5f; // units a frame
    constexpr int until_tab_is_there = 40;
    New_Game game;
    Start_Drawing();
    Draw_Frame(); // the layers are there by then
    game.Enter(Type_Scene::Character);
    auto frame = [&] {
        game.Run_Frame();
        do Draw_Order::Update();
        while (Atlas::Bring_Wanted());
    };
    frame();
    auto& room = Global_Canvas::Instance->Screen<UI_Room_Makeup>();
    for (auto _ : state) {
        double change = 0, longest = 0, all = 0;
        int frames = 0;
        room.Open_UI(0);
        for (int group = 0; group < int(room.m_Groups.size()); ++group) {
            room.On_Item_Group_Make_Up_OnClick(group);
            for (Type_Tab_Make_Up tab : room.Get_Tabs(room.m_Groups[size_t(group)])) {
                room.On_Item_Tab_On_Click(tab);
                for (int i = 0; i < until_tab_is_there; ++i) change = std::max(change, Cost_Of(frame));
                for (float place = 0; place < room.Get_List().Length(); place += a_throw, ++frames) {
                    room.Get_List().Scroll_To(place);
                    double cost = Cost_Of(frame);
                    longest = std::max(longest, cost);
                    all += cost;
                }
            }
        }
        room.Close_UI();
        state.counters["longest frame of a new tab"] = change;
        state.counters["longest frame"] = longest;
        state.counters["mean frame"] = all / frames;
    }
}
BENCHMARK(Whole_Wardrobe)->Name("the whole wardrobe scrolls by")->Unit(benchmark::kMillisecond)->Iterations(1);
