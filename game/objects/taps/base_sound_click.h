#pragma once
#include "game/objects/taps/base_click.h"

/// Sounds when it is tapped: a rubber duck, a bell.
class Base_Sound_Click : public Base_Click
{
public:
    std::string m_Sound_Name;

    CONTENT_FIELDS(Base_Click, m_Sound_Name)

    void On_Item_Click() override;
    /// Taken up it makes the usual sound, but not on top of that of a tap.
    bool On_Move_Object() override;

private:
    bool m_Is_Playing_Sound = false;
};
