#pragma once
#include "game/objects/taps/base_click.h"

/// The way out of a house: it opens, and the player is in the town. At every visit it is shut again.
class DoorExit : public Base_Click
{
public:
    void Set_Data(const Model_Key_Object& key) override;
    void On_Ready_Update_UI(bool is_from_click) override;

private:
    Tween m_Open_Tween;
};
