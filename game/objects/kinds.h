#pragma once
#include "game/core/types.h"

/// A kind as content names it in a field: "Room_Normal_F1_Cup".
enum class Kind : Type_Object {};
bool Enum_From_Text(std::string_view name, Kind& kind);
inline bool Has_Kind(const std::vector<Kind>& kinds, Type_Object kind)
{
    for (Kind one : kinds)
        if (Type_Object(one) == kind) return true;
    return false;
}

/// The kinds that rules of the whole game name. `bake` compares them with the tables of content/kinds.
namespace Kinds
{
inline constexpr Type_Object Character = 900000000;         ///< made by the player
inline constexpr Type_Object Character_Default = 900000001; ///< built in
inline constexpr Type_Object Character_Default_NPC = 900000002;
inline constexpr Type_Object Item_Ads = 899999900;
inline constexpr Type_Object Coin = 900001000;

inline constexpr Type_Object Room_Normal_F1_Seed_Bag = 84;
inline constexpr Type_Object Room_Normal_F1_GD8_Seed_Bag = 30;

inline constexpr Type_Object Room_Beach_Water = 30002;
inline constexpr Type_Object Room_Beach_Seabed = 30151;
inline constexpr Type_Object Room_Beach_Chest = 30163;
inline constexpr Type_Object Room_Beach_Mussel = 30174;
} // namespace Kinds

constexpr bool Check_Is_In_Water(Type_Object kind)
{
    using namespace Kinds;
    return kind == Room_Beach_Water || kind == Room_Beach_Seabed || kind == Room_Beach_Chest || kind == Room_Beach_Mussel;
}
