#pragma once
#include "game/core/model_key_object.h"

#include <vector>

/// Which things hide a coin: drawn by chance, anew each half day, and never the same as the time before.
namespace Coin_Draw {
/// Kind, then variant and copy with three digits each: "11008000000"; larger numbers apart: "18043_0_1000". Empty for a
/// thing that has no numbers: it can hide nothing.
std::string Convert_Model_Key_To_String(const Model_Key_Object& key);
std::optional<Model_Key_Object> Convert_String_To_Model_Key(const std::string& text);

/// Since the last draw a new day has begun, or its afternoon. -1: there was none.
bool Is_Due(int64_t last, int64_t now);

/// At most `count` of those that weren't chosen before, in any order.
std::vector<std::string> Get_Random_Unique_Items(std::vector<std::string> all, const std::vector<std::string>& before, int count);
} // namespace Coin_Draw
