#pragma once
#include "game/core/people_types.h"

/// The clip that shows it; "idle" for what has none.
std::string Get_Name_Anim_Character(Type_Anim_Character anim, bool is_sitting);

bool Check_Is_Anim_Emotion(Type_Anim_Character anim); ///< not one of the body's own

/// The lists of actions that somebody offers, by what they hold and whether they sit.
NAMED_ENUM(Type_Group_Anim_World, None = -1, Character_Default, Character_Default_2, Character_With_Ball, Character_Goal_Keeper,
           Character_Default_Sit_0, Character_Default_Sit_1, Character_With_Basketball, Character_With_Pom_Pom, Character_With_Guitar,
           Character_With_Trumpet, Character_With_Violin, Character_With_Triangle)

/// Where an action stands, by its number: its list, and its place there. Lists begin anew after their end.
struct Place_Anim_World
{
    Type_Group_Anim_World group = Type_Group_Anim_World::Character_Default;
    int index = 0;
    bool operator==(const Place_Anim_World&) const = default;
};
Place_Anim_World Get_Place_Anim_World(int action);
