#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// A companion that hears when what lies in its thing is different: a moment later, when the player's hand has what it took.
template <class Companion> class With_Slot : public Companion
{
public:
    void Init_Create_Data() override { Changed(); }
    void Child_Landed(Base_Object&) override { Changed(); }
    void Child_Lifted(Base_Object&) override { Changed(); }
    void Child_Taken(Base_Object&) override { Changed(); }
    virtual void Contents_Changed() = 0;

private:
    void Changed()
    {
        m_Tween_Contents = Call_Later(*this, 0, [this] { Contents_Changed(); });
    }
    Tween m_Tween_Contents;
};
