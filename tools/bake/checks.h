#pragma once
#include "tools/bake/tables.h"

/// What can only be asked when the drawings are baked and Content is open.

/// Roles, classes and their fields. `sounds` are the names of all that can be heard; none when these are wrong themselves.
void Check_Kinds(const Kind_Table& kinds, const std::vector<std::string>& sounds);

/// Each kind has a number of its own, from the block of its place.
void Check_Numbers(const Kind_Table& kinds, const std::map<std::string, Room_Entry>& rooms);

/// What people wish for.
void Check_Wishes(const Json_File& file);

/// Things that wait for a film: that they are there, and that nobody needs them.
void Check_Ad_Locked(const Json_File& file);

/// Places and what stands in them: kinds, states, surfaces, and whether things fit where they stand.
void Check_Rooms(const std::map<std::string, Room_Entry>& rooms, const Kind_Table& kinds, const std::vector<std::string>& sounds);
