#pragma once
#include "engine/rig/rig.h"
#include "game/characters/character_looks.h"

/// Dresses a figure as that person looks now, and gives it their build.
Type_Body Dress_Rig(Rig& rig, Type_Character type, Type_Skin_Player skin);
/// The same for any look, with those skins over it.
Type_Body Dress_Rig(Rig& rig, const Character_Look& look, const std::vector<std::string>& over = {});
/// How large people stand in a room.
float Get_Scale_Of_Body(Type_Body body);
