#pragma once
#include "tools/stage/player.h"

/// What a child does day after day, with whatever was drawn by chance: each answers what happened.
namespace Daily {
/// Touches so many things and doors of the room that hide a coin, or coins that lie there.
void Collect(Player& hand, int count);
/// Gives somebody here what they wish for, when that is here, too.
std::string Fulfil(Player& hand);

struct Coins
{
    int purse = 0, all = 0; ///< all: with those that can still be found in this room
    int wishes = 0;         ///< of today, that came true
};
Coins Count_Coins();
} // namespace Daily
