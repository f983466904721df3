#pragma once
#include "game/core/model_key_object.h"

/// Which of its `count` pictures a thing shows in a status. `sprite` numbers the sprites of a thing that has several.
/// Usually On shows the first and Off the second, and so on from the start again; some kinds have an order of their
/// own. None when there is no such picture.
std::optional<int> Get_State_Picture(const Model_Key_Object& key, Status_Object status, int sprite, int count);

/// A plant shows its last picture when it has grown further than that.
std::optional<int> Get_Plant_Picture(Step_Plant_Tree step, int count);
