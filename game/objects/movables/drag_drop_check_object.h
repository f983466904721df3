#pragma once
#include "game/objects/object_companion.h"

/// Something that does a thing of its own while it is in the player's hand.
class Drag_Drop_Check_Object : public Object_Companion
{
public:
    void First_Frame() override;

protected:
    virtual void Play_Holding_Event() {} ///< it is taken up
    virtual void Play_Moving_Event() {}  ///< and lifted: it was no tap
    virtual void Play_Drop_Event() {}    ///< it is let go
    Vec2 Get_Middle() const;             ///< from its foot, as it is now

private:
    bool m_Is_Holding_Item = false;
};
