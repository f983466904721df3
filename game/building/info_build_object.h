#pragma once
#include "game/objects/object_companion.h"

enum class Type_Obj_Build { Move, Static };

/// Beside a piece of a house that the player builds: how it may be placed.
class Info_Build_Object : public Object_Companion
{
public:
    Type_Obj_Build m_Type_Obj_Build = Type_Obj_Build::Move;
    bool m_Is_Deleting = false;

    /// Wall, carpet, lamp and curtain pieces: the newest is in front.
    virtual bool Get_Is_Sorted_By_Spawn() const { return false; }
};
