#include "game/drag/rules/pick.h"

#include <algorithm>

using List = std::vector<const Pick_Candidate*>;

/// A box is meant where its front hides what is in it.
static void Leave_What_Boxes_Hide(List& left)
{
    const List all = left;
    std::erase_if(left, [&](auto* candidate) {
        return std::ranges::any_of(all, [&](auto* box) {
            return std::ranges::find(candidate->behind_front, box->around.back().id) != candidate->behind_front.end();
        });
    });
}

const Pick_Candidate* Pick_Target(const std::vector<Pick_Candidate>& found, Vec2 point, bool is_to_wear)
{
    List left;
    for (auto& candidate : found) left.push_back(&candidate);
    if (is_to_wear && std::ranges::any_of(left, &Pick_Candidate::is_character))
        std::erase_if(left, [](auto* candidate) { return !candidate->is_character; });
    Leave_What_Boxes_Hide(left);

    // Things hide each other as they are drawn: whole pieces, then what stands side by side in the foremost, and so on. Who
    // presses somebody's face doesn't mean the kettle behind it, nor the lid of the pot behind a cup.
    for (size_t level = 0; left.size() > 1; ++level) {
        std::erase_if(left, [=](auto* holder) { return holder->around.size() <= level; });
        auto place = [&](auto* candidate) { return std::tuple(candidate->around[level].place, Distance(candidate->centre, point)); };
        const auto foremost = (*std::ranges::min_element(left, {}, place))->around[level].id;
        std::erase_if(left, [=](auto* candidate) { return candidate->around[level].id != foremost; });
    }
    return left.empty() ? nullptr : left.front();
}
