#pragma once
#include "tools/bake/tables.h"

/// Where pictures have to be fetched, a place needs those of its own folder and of "any", but of no other place: what several
/// show lies with "any".
void Share_Drawings(const std::map<std::string, Room_Entry>& rooms, const Kind_Table& kinds, Drawing_Groups& groups);
