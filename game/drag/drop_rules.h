#pragma once
#include "game/drag/drop_pair.h"
#include "game/objects/drop_types.h"

/// Whether and how a target takes a released thing. Pure rules over plain values.

/// The first rule that applies answers. `next` is the candidate that is asked after this one, if any.
Type_Target_Check_Drop Check_Target_Drop_Move_Success(const Drop_Pair& pair, const Drop_Pair* next);

/// The released thing comes within reach of the target's drawing area.
bool Check_Is_Can_Move(const Drop_Pair& pair);
/// It fits in width, under a top also in height, and is within reach.
bool Check_Is_Valid_Object(const Drop_Pair& pair);
/// It sticks out of the surface.
bool Check_Is_Auto_Move(const Drop_Pair& pair);
/// It must fly to its place; else it may stay where it was let go.
bool Is_Check_Auto_Move_Or_Normal(const Drop_Pair& pair);
/// It may fly onto this holder from where it is.
bool Is_Check_Auto_Move_Or_Drop(const Drop_Pair& pair);
/// It may fall straight in.
bool Check_Is_Drop_Object(const Drop_Pair& pair);
bool Check_Is_Drop_Auto_Move_Object(const Drop_Pair& pair);
bool Check_Is_Drop_Object_And_Auto_Move_After_Drop(const Drop_Pair& pair);
bool Check_Is_Drop_Object_And_Auto_Move(const Drop_Pair& pair);
/// A character, and a floor or surface that takes characters.
bool Get_Is_Holder_Normal_Can_Holder_Character(const Drop_Pair& pair);
bool Check_Is_Allow_Holder_Character(const Drop_Pair& pair);
