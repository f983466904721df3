#pragma once
#include <map>
#include <string>
#include <vector>

/// What is seen of a room: for each thing where it is and in what state, for each of its pictures what it shows and where.
using Room_Look = std::map<std::string, std::string>;
Room_Look Get_Room_Look();

/// Two looks at a room, a moment apart: clocks, fish and the like move by themselves.
struct Two_Looks
{
    Room_Look first, second;
    bool Get_Is_Moving(const std::string& name) const;
};

/// What one of them lacks, or shows otherwise.
std::vector<std::string> Get_Differences(const Two_Looks& before, const Two_Looks& after);
