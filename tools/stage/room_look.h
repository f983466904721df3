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

/// Two looks at a room, a moment apart: clocks, fish and the like move by themselves.
struct Two_Looks
{
    Room_Look first, second;
    bool Get_Is_Moving(const std::string& name) const;
};

/// What one of them lacks, or shows otherwise.
std::vector<std::string> Get_Differences(const Two_Looks& before, const Two_Looks& after);
