#pragma once
#include "engine/scene/node.h"
#include "game/missions/info_mission.h"

/// A wish as a picture in a bubble whose tip is at the new node.
Node& Build_Mission_Bubble(const Data_Info_Mission& mission, Node* parent);
