#pragma once
#include "game/core/place_types.h"

/// Which scene a floor of a place is, and what is told when somebody goes there from the map.
struct Entrance
{
    Type_House_In_Town house;
    Type_Floor floor;
    Type_Scene scene;
    const char* event;
};

/// The floor that was left last, else the place's first. Null for a place that can't be entered yet.
const Entrance* Find_Entrance(Type_House_In_Town house, Type_Floor floor);
