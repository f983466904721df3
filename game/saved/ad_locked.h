#pragma once
#include "engine/content/fields.h"
#include "game/core/model_key_object.h"
#include "game/core/people_types.h"
#include "game/core/place_keys.h"

/// Something in a room that a film frees for good: an entry of content/ad_locked.json.
struct Ad_Locked
{
    Model_Key_Object key;
    Vec2 sign;        ///< where the sign stands, from its foot
    std::string name; ///< for the statistics
};

/// Of all places of the content that is open.
const std::vector<Ad_Locked>& Get_All_Ad_Locked();
void Set_All_Ad_Locked(std::vector<Ad_Locked> all); ///< for tests

/// Where the dress-up room has it; nothing for what isn't worn.
std::optional<Type_Tab_Make_Up> Get_Tab_Of_Garment(Type_Object kind);
/// A film was seen. Clothes are unlocked in the dress-up room as well.
void Unlock_By_Ads(const Model_Key_Object& key);

/// Throws Content_Error for an entry that can't be right.
Ad_Locked Read_Ad_Locked(const Json& entry, Type_House house, const Json& kinds);
