#pragma once
#include <map>
#include <string>
#include <vector>

/// What is wrong with the open room while nothing moves: a thing in two holders or in none, outside, or remembered
/// otherwise than it is. One line each.
std::vector<std::string> Check_Room();

/// Things of that kind are used up, like food and potions, and are back at the next visit.
bool Comes_Back(const std::string& kind);

/// Something falls, flies or hops.
bool Is_Anything_In_The_Air();

/// How many things of each kind and variant the open room remembers, worn and hanging clothes as if they lay there. What was
/// thrown away doesn't count. At the next start there must be as many.
std::map<std::string, int> Count_Things();
