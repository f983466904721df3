#pragma once
#include "game/saved/data_global_manager.h"

/// All that one of the player's own people wears, to be given back as a whole.
struct Worn_Look
{
    Model_Data_Skin_Character parts;
    Model_Data_Color_Tab_Make_Up colors;
    std::optional<Model_Makeup_Character> salon;
    std::optional<Model_Key_Object> buoy, glasses;

    static Worn_Look Of(Type_Skin_Player skin);
    void Put_On(Type_Skin_Player skin) const;
};
