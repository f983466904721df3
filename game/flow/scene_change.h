#pragma once
#include "game/core/place_keys.h"

/// Changes from one scene to another behind the loading overlay; players get there by Travel (travel.h), which stores
/// where they come from. The room that is left is written before the next scene is made. A request is ignored
/// while another change is under way.
/// False when there is no such scene: then everything is as it was, and the player has been told.
bool Load_Scene(Type_Scene scene);

/// True for places whose things are remembered.
bool Check_Scene_Has_Data(Type_Scene scene);
