#pragma once
#include "game/core/types.h"

/// The clip that shows it; "idle" for what has none.
std::string Get_Name_Anim_Character(Type_Anim_Character anim, bool is_Sitting);

bool Check_Is_Emotion(Type_Anim_Character anim);      ///< shown by the face for a while
bool Check_Is_Anim_Emotion(Type_Anim_Character anim); ///< not one of the body's own
