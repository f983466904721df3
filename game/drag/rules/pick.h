#pragma once
#include "engine/base/vec.h"

#include <cstdint>
#include <tuple>
#include <vector>

/// Which of the things at one point the player means. The rules see plain values, so a scene is a table of them.

struct Pick_Candidate
{
    using Id = uint32_t;
    struct Piece
    {
        Id id = 0;
        std::tuple<int, int, float> place; ///< among those beside it: the smaller, the further in front
    };

    /// All that holds it, and itself. First the piece that stands in the room: a cupboard, its shelf, a pot there, its lid.
    std::vector<Piece> around;
    std::vector<Id> behind_front = {}; ///< boxes that hold it, and hide it at the point
    bool is_character = false;
    Vec2 centre = {};
};

/// Null when there is nothing to pick. Clothes to wear are meant for people, also for those behind a table.
const Pick_Candidate* Pick_Target(const std::vector<Pick_Candidate>& found, Vec2 point, bool is_to_wear = false);
