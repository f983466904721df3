#pragma once
#include "game/objects/object_companion.h"

/// A coin that lies in the room: whoever grabs or taps it is paid, and it is gone.
class Coin_Object_Click : public Object_Companion
{
public:
    bool On_Move_Object() override;
    void On_Item_Click() override { On_Move_Object(); }

protected:
    virtual void Pay();

private:
    bool m_Is_Collected = false;
};
