#include "engine/device/files.h"
#include "game/core/place_types.h"
#include "game/saved/default_layouts.h"
#include "game/saved/house_maps.h"
#include "game/saved/saved_world.h"

#include <benchmark/benchmark.h>

/// A furnished room of 300 things in a folder of its own.
class Furnished_Room
{
public:
    Furnished_Room()
    {
        std::string name = (std::filesystem::temp_directory_path() / "saved_bench_XXXXXX").string();
        Set_Data_Folder(m_Folder = mkdtemp(name.data()));
        Default_Layouts::Set(House, {});
        Saved_World::Open();
        for (int i = 0; i < 300; i++) {
            Model_Tile_Object thing({i, 0, 0});
            thing.m_Sorting_Layer = "Default";
            thing.m_Posision = {i * 0.137f, -2.5f, 0};
            thing.m_Type_Object_Parent = Model_Key_Object{i / 10, 0, 0};
            House_Maps::Get(House).Set(To_Text(thing.Get_Key()), thing);
            House_Maps::Get(House).Find(To_Text(*thing.m_Type_Object_Parent))->Add_Children(To_Text(thing.Get_Key()));
        }
        House_Maps::Changed(House);
        Saved_World::Save();
    }
    ~Furnished_Room() { std::filesystem::remove_all(m_Folder); }

    static constexpr Type_House House = Type_House::House_Normal_Floor_1;

private:
    std::filesystem::path m_Folder;
};

static void Write_Changed_Room(benchmark::State& state)
{
    Furnished_Room room;
    int order = 0;
    for (auto _ : state) {
        House_Maps::Get(room.House).Find("150_0_0")->m_Order_In_Layer = ++order;
        House_Maps::Changed(room.House);
        if (!Saved_World::Save()) state.SkipWithError("not written");
    }
}
BENCHMARK(Write_Changed_Room)->Unit(benchmark::kMillisecond);

/// From the file on: the store, the text, the records.
static void Open_Room(benchmark::State& state)
{
    Furnished_Room room;
    for (auto _ : state) {
        Saved_World::Open();
        benchmark::DoNotOptimize(House_Maps::Get(room.House).Count());
    }
}
BENCHMARK(Open_Room)->Unit(benchmark::kMillisecond);
