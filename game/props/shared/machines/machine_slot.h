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
    void Contents_Changed() override;
};
