#pragma once
#include "game/core/types.h"

/// Changes from one scene to another behind the loading overlay. The caller has stored where it comes from
/// (Set_Type_Action_Change_Scene). The room that is left is written before the next scene is made. A request is ignored
/// while another change is under way.
/// False when there is no such scene: then everything is as it was, and the player has been told.
bool Load_Scene(Type_Scene scene, bool is_show_inter_when_end_loading = false, bool is_force_load_data_scene = false);

/// True for places whose things are remembered.
bool Check_Scene_Has_Data(Type_Scene scene);
