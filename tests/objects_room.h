#pragma once
#include "engine/content/library.h"
#include "engine/loop/frame_loop.h"
#include "game/objects/object_companion.h"
#include "game/objects/object_template.h"
#include "game/saved/data_manager.h"
#include "game/saved/house_maps.h"

#include <gtest/gtest.h>

/// A small room with a floor and a few kinds of things, in a world of its own.
///
/// The floor is 20 wide and goes from y -4 to -3. A table is 3 wide and 1 high, a tray and a box 1 wide, a cup 0.4 wide; a
/// cupboard has two shelves, a court lies flat on the floor, and a capsule has a glass before what is in it.
struct Objects_Room : testing::Test
{
    std::filesystem::path m_Folder = std::filesystem::path(testing::TempDir()) /
                                     ("objects_" + std::to_string(testing::UnitTest::GetInstance()->random_seed()) + "_" +
                                      testing::UnitTest::GetInstance()->current_test_info()->name());
    Base_Object* m_Floor = nullptr;
    static constexpr uint16_t Shadow_Mark = 77; ///< by which its quads are known

    static constexpr Model_Key_Object Floor{1, 0, 0}, Table{2, 0, 0}, Tray{3, 0, 0}, Cup{4, 0, 0}, Cupboard{5, 0, 0}, Somebody{6, 0, 0},
        Gate{8, 0, 0}, Counter{2, 0, 1}, Second_Cup{4, 0, 1};
    static constexpr Model_Key_Object Box{9, 0, 0}, Court{10, 0, 0}, Capsule{11, 0, 0};

    Objects_Room();
    ~Objects_Room() override;

    static void Run(float seconds)
    {
        for (int i = 0; i < int(seconds * 60 + .5f); ++i) Frame_Loop::Step(1 / 60.f);
    }

    /// What is remembered of a thing before the room opens.
    void Remember(const Model_Key_Object& key, Vec2 place, std::optional<Model_Key_Object> holder = {},
                  Status_Object status = Status_Object::On);

    /// The room with its floor, and the things that nobody holds.
    void Open(const std::vector<Model_Key_Object>& furniture = {});

    void Close()
    {
        Frame_Loop::Clear_Scene();
        Run(0.1f);
    }

    static const Model_Tile_Object* Record(const Model_Key_Object& key);

private:
    void Write_Content() const;
};
