#pragma once
#include "engine/base/named_enum.h"

/// What a target offers to a thing that is let go above it.
NAMED_ENUM(Type_Target_Check_Drop,
           None,                     ///< not this one: ask the next
           Normal,                   ///< stays where it is, on the target
           Auto_Move,                ///< flies to a place on it
           Drop,                     ///< falls straight into it
           Merge_Food,
           Auto_Move_Character,      ///< sits down on it
           Auto_Move_Floor,          ///< back onto the floor of the room
           Auto_Move_Stack,          ///< onto another of its kind
           Auto_Move_Special_Object, ///< into a slot
           Auto_Move_Stack_Obj_Move, ///< onto the one spot that it keeps for this kind
           Move_Into_Recycle_Bin)

class Base_Object;

/// How something is let go.
struct Let_Go
{
    Base_Object* old_holder = nullptr; ///< from which it was taken
    bool by_player = false;            ///< who may dress somebody with it, or merge it with other food
    bool only_falls = false;           ///< nobody on its way takes it, nor anything higher
};
