#pragma once
#include "game/objects/object_companion.h"

/// What a thing must know of the bin that it goes into.
class Recycle_Bin : public Object_Companion
{
public:
    virtual Vec2 Get_Pos_Move_Object() const = 0; ///< the point where things go in and come out
    virtual float Get_Width() const { return Get_Base_Object().Get_Width(); }
    virtual void Add_Object_To_Recycle_Bin(Base_Object& object) = 0; ///< it has landed inside and is hidden
};
