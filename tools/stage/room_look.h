#pragma once
#include "engine/base/vec.h"

#include <map>
#include <string>
#include <vector>

/// What is seen of a room: each thing with its state, and each of its pictures.
struct Seen
{
    std::string what;
    Rect place;
};
using Room_Look = std::map<std::string, Seen>;
Room_Look Get_Room_Look();

/// What the last look before lacks, or shows otherwise than the last one after. What differs between several looks at the
/// same room moves by itself: fish, lights, a radio.
std::vector<std::string> Get_Differences(const std::vector<Room_Look>& before, const std::vector<Room_Look>& after);
