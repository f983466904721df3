#pragma once
#include "game/core/place_keys.h"
#include "game/core/thing_types.h"

#include <span>

/// All that is known of a place besides its room's file.
struct Place
{
    Type_House house;
    Type_Scene scene;
    Type_House_In_Town town;
    Type_Floor floor;
    const char* kinds;                 ///< the folder of its kinds in content/kinds
    Type_Object first_kind, last_kind; ///< their block of numbers

    /// What the statistics call it when the player enters it from the town, when something is touched there, and when the
    /// player goes back: see analytics/events.h.
    const char *entered = nullptr, *touched = nullptr, *left = nullptr;
};

std::span<const Place> All_Places(); ///< in the order of Type_House
const Place* Find_Place(Type_House house);
const Place* Find_Place(Type_Scene scene); ///< null for the town and other scenes without saved things
Type_Action_Change_Scene Get_Action_To(Type_House_In_Town town); ///< stored by whoever sets out for it, from the map or another floor
