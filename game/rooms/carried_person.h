#pragma once
#include "game/core/types.h"

class Base_Object;

/// Somebody who goes through a door with the player. With all that they carry they belong to the other floor from this
/// moment on; there they appear at the door that leads back. If the game ends on the way, they come in when that floor is
/// entered next.
namespace Carried_Person {
void Leave(Base_Object& person, Type_House there);
/// Who and what stands on the floor of a lift's car stands there on the other floor.
void Ride(Base_Object& floor_Of_Car, Type_House there);
void Arrive(Type_House here);
}
