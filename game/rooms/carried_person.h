#pragma once
#include "game/core/place_keys.h"

class Base_Object;

/// Somebody who goes through a door with the player. With all that they carry they belong to the other floor from this
/// moment on; there they appear at the door that leads back. If the game ends on the way, they come in when that floor is
/// entered next.
namespace Carried_Person {
void Leave(Base_Object& person, Type_House there);
/// A lift has one car for all floors of a place: who and what was left in it on another floor stands in it here from now on.
/// Before it has read its record.
void Ride(const Base_Object& car);
void Arrive(Type_House here);
} // namespace Carried_Person
