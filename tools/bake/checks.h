#pragma once
#include "tools/bake/tables.h"

/// What can only be asked when the drawings are baked and Content is open.

/// Roles, classes and their fields. Classes still to be written stand in content/coming.txt.
void Check_Kinds(const std::filesystem::path& content, const Kind_Table& kinds, Problems& problems);

/// Each kind has a number of its own, from the block of its place.
void Check_Numbers(const Kind_Table& kinds);

/// Places and what stands in them: kinds, states, surfaces, and whether things fit where they stand.
void Check_Rooms(const std::map<std::string, Room_Entry>& rooms, const Kind_Table& kinds);
