#pragma once
#include "game/objects/object_companion.h"

/// A machine that hears what comes into its slots, which are parts of it.
class Slot_Owner
{
public:
    virtual ~Slot_Owner() = default;
    /// Also when the room has been made again.
    virtual void Slot_Changed() = 0;
};

/// Beside such a slot.
class Machine_Slot : public Object_Companion
{
public:
    void Init_Create_Data() override { Tell(); }
    void Child_Landed(Base_Object&) override { Tell(); }
    void Child_Lifted(Base_Object&) override { Tell(); }

private:
    void Tell();
    Tween m_Tween_Tell;
};
