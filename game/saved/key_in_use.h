#pragma once
#include "game/core/model_key_object.h"

#include <functional>

/// Things can be there without a record, like a flower that nobody has picked yet: their keys aren't free either.
inline std::function<bool(const Model_Key_Object&)> g_Is_Object_In_Room = [](const Model_Key_Object&) { return false; };
