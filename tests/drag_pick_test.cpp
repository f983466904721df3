#include "game/drag/rules/pick.h"

#include <gtest/gtest.h>

namespace {
/// A room, back to front: wall shelf 1, table 2, its plate 3, a box 4, a door 5. Orders are those of the drawing.
Pick_Candidate Thing(Pick_Candidate::Id id, int order, Pick_Candidate::Id holder = 0)
{
    Pick_Candidate thing;
    thing.id = id;
    thing.holder = holder;
    thing.furniture = holder ? holder + 100 : id + 100;
    thing.order = order;
    if (holder) thing.inside = {holder};
    return thing;
}

Pick_Candidate With(Pick_Candidate thing, auto&& change)
{
    change(thing);
    return thing;
}

struct Scene
{
    const char* what;
    std::vector<Pick_Candidate> found;
    Pick_Question question;
    Pick_Candidate::Id picked;
};
} // namespace

TEST(Pick, ScenesUnderTheFinger)
{
    auto door = With(Thing(5, 3, 9), [](auto& c) { c.is_door = c.is_closed = true; });
    auto behind_door = With(Thing(6, 40, 9), [](auto& c) { c.behind_door = {5}; });
    auto hidden_in_box = With(Thing(7, 1, 4), [](auto& c) { c.behind_front = {4}; });
    auto drawn_apart = [](Pick_Candidate::Id id, float depth, Vec2 centre) {
        return With(Thing(id, 5), [&](auto& c) {
            c.depth = depth;
            c.centre = centre;
        });
    };

    const Scene scenes[] = {
        {"nothing there", {}, {}, 0},
        {"only one thing, however deep", {Thing(1, -500)}, {}, 1},
        {"a cup before the table that it stands on", {Thing(2, 10), Thing(3, 1, 2)}, {}, 3},
        {"the same, hit in the other order", {Thing(3, 1, 2), Thing(2, 10)}, {}, 3},
        {"the front of a box hides what is in it", {Thing(4, 10), hidden_in_box}, {}, 4},
        {"two plates on a table: the table leaves the race", {Thing(2, 10), Thing(3, 1, 2), Thing(8, 2, 2)}, {}, 8},
        {"a closed door keeps what is behind it", {behind_door, door}, {}, 5},
        {"the layer in front wins over any order", {Thing(1, 900), With(Thing(2, 1), [](auto& c) { c.layer = 2; })}, {}, 2},
        {"the higher order is in front", {Thing(1, 4), Thing(2, 7)}, {}, 2},
        {"equal orders: the smaller depth is in front", {drawn_apart(1, -2, {}), drawn_apart(2, -3, {9, 9})}, {}, 2},
        {"all equal: the nearer centre", {drawn_apart(1, 0, {2, 0}), drawn_apart(2, 0, {0.5f, 0})}, {}, 2},
        {"all equal and equally near: the first", {drawn_apart(1, 0, {1, 0}), drawn_apart(2, 0, {-1, 0})}, {}, 1},
    };
    for (auto& scene : scenes) {
        auto* picked = Pick_Target(scene.found, scene.question);
        EXPECT_EQ(picked ? picked->id : 0, scene.picked) << scene.what;
    }
}

TEST(Pick, ABuiltDoorGivesWayToFurnitureBeforeIt)
{
    auto door = With(Thing(5, 30), [](auto& c) {
        c.is_door = c.is_closed = true;
        c.foot_y = -1;
    });
    auto chair = With(Thing(1, 2), [](auto& c) { c.foot_y = -3; });
    auto coat = With(Thing(6, 40), [](auto& c) { c.behind_door = {5}; });

    EXPECT_EQ(Pick_Target({door, chair, coat}, {})->id, 5u);
    Pick_Question question;
    question.built_house = true;
    EXPECT_EQ(Pick_Target({door, chair, coat}, question)->id, 1u);
}

TEST(Pick, ClothesAmongFurnitureGoToTheCharacter)
{
    auto sofa = With(Thing(2, 10), [](auto& c) { c.is_holder = true; });
    auto girl = With(Thing(3, 5), [](auto& c) { c.is_character = true; });
    Pick_Question question;
    question.press = false;
    question.released_is_clothes = true;

    EXPECT_EQ(Pick_Target({sofa, girl}, question)->id, 3u);
    question.released_is_clothes = false;
    EXPECT_EQ(Pick_Target({sofa, girl}, question)->id, 2u);
}
