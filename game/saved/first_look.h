#pragma once
#include "game/saved/model_records.h"

#include <functional>

/// How somebody looks of whom nothing is stored yet.
struct First_Look
{
    Model_Data_Skin_Character parts;
    Model_Data_Color_Tab_Make_Up colors;
};
inline std::function<First_Look(Type_Character, Type_Skin_Player)> g_Get_First_Look = [](Type_Character, Type_Skin_Player) {
    return First_Look();
};
