#pragma once
#include "engine/base/named_enum.h"

/// What players can be asked to do. Names and numbers stand in players' saved worlds: once shipped they never
/// change, odd spellings included.

NAMED_ENUM(Type_Main_Mission, Mission_Daily)

NAMED_ENUM(Type_Mission, Eat_Noel_Cake, Eat_Donut_Cake, Eat_Hamburger, Haunted_Puzzle, Noel_Puzzle, Find_Monkey, Change_Clothes,
           Love_Letter, Find_Toy, Planting, Noel_Gift, Make_Up, Shoping, Total)
