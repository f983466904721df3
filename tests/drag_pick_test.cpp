#include "game/drag/rules/pick.h"

#include <gtest/gtest.h>

namespace {
using Piece = Pick_Candidate::Piece;

struct Scene
{
    const char* what;
    std::vector<Pick_Candidate> found;
    Pick_Candidate::Id picked;
    bool is_to_wear = false;
};

Piece At(Pick_Candidate::Id id, int order, float depth = 0, int layer = 0) { return {id, {-layer, -order, depth}}; }
Pick_Candidate Thing(std::vector<Piece> around, Vec2 centre = {}) { return {.around = std::move(around), .centre = centre}; }
Pick_Candidate Person(Piece piece) { return {.around = {piece}, .is_character = true}; }
Pick_Candidate Hidden_By(Pick_Candidate::Id box, Pick_Candidate thing)
{
    thing.behind_front = {box};
    return thing;
}
} // namespace

TEST(Pick, ScenesUnderTheFinger)
{
    const Piece table = At(1, 1, -2), stool = At(2, 1, -3), cup = At(3, 2, -2), lid = At(4, 9, -9);
    const Scene scenes[] = {
        {"nothing there", {}, 0},
        {"only one thing, however deep", {Thing({At(1, -500)})}, 1},
        {"a cup before the table that holds it", {Thing({table}), Thing({table, cup})}, 3},
        {"the same, hit in the other order", {Thing({table, cup}), Thing({table})}, 3},
        {"a stool before the table and all that is on it", {Thing({table, cup, lid}), Thing({stool})}, 2},
        {"of two things on a table the one in front", {Thing({table}), Thing({table, cup}), Thing({table, At(5, 2, -2.1f)})}, 5},
        {"the front of a box hides what is in it", {Hidden_By(1, Thing({table, cup})), Thing({table})}, 1},
        {"unless nobody can take the box", {Hidden_By(1, Thing({table, cup}))}, 3},
        {"the layer in front wins over any order", {Thing({At(1, 900)}), Thing({At(2, 1, 0, 2)})}, 2},
        {"the higher order wins over any depth", {Thing({At(1, 4, -9)}), Thing({At(2, 7)})}, 2},
        {"all equal: the nearer centre", {Thing({At(1, 5)}, {2, 0}), Thing({At(2, 5)}, {0.5f, 0})}, 2},
        {"all equal and equally near: the first", {Thing({At(1, 5)}, {1, 0}), Thing({At(2, 5)}, {-1, 0})}, 1},
        {"clothes to wear go to who stands behind a table", {Thing({table}), Person(At(6, 1, -1))}, 6, true},
        {"anything else onto the table", {Thing({table}), Person(At(6, 1, -1))}, 1},
        {"clothes with nobody near go where they are let go", {Thing({table}), Thing({stool})}, 2, true},
    };
    for (auto& scene : scenes) {
        auto* picked = Pick_Target(scene.found, {}, scene.is_to_wear);
        EXPECT_EQ(picked ? picked->around.back().id : 0, scene.picked) << scene.what;
    }
}
