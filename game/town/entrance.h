#pragma once
#include "game/core/places.h"

/// The floor of a house that was left last, else its first. Null for a house that can't be entered yet.
const Place* Find_Entrance(Type_House_In_Town house, Type_Floor floor);
