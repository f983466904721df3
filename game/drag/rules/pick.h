#pragma once
#include "engine/base/vec.h"

#include <cstdint>
#include <vector>

/// Which of the things at one point the player means. The rules see plain values, so a scene is a table of them.

struct Pick_Candidate
{
    using Id = uint32_t;

    Id id = 0;
    Id holder = 0; ///< 0 without one
    /// The furniture that its holder is a part of, or it itself without a holder: things behind one door share it.
    Id furniture = 0;

    bool is_door = false, is_closed = false; ///< a closed door keeps what lies behind it out of reach
    bool is_character = false, is_holder = false, in_hand = false;

    float foot_y = 0;
    Vec2 centre;

    int layer = 0;
    int order = 0;   ///< of the whole in which it is drawn
    float depth = 0; ///< smaller is in front

    std::vector<Id> inside;         ///< the others that hold it, at any level
    std::vector<Id> behind_door;    ///< doors in front of it
    std::vector<Id> behind_front;   ///< boxes whose front is at the point and hides it
};

struct Pick_Question
{
    bool press = true;       ///< else something is being let go
    bool built_house = false; ///< a house that the player built
    Vec2 point;
    bool released_is_clothes = false;
};

/// Null when there is nothing to pick.
const Pick_Candidate* Pick_Target(const std::vector<Pick_Candidate>& found, const Pick_Question& question);

/// The order of a thing among others that may hold it: its own and that of each listed one that it lies in.
int Nested_Order(const Pick_Candidate& candidate, const std::vector<const Pick_Candidate*>& others);
