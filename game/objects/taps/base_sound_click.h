#pragma once
#include "game/objects/taps/base_click.h"

/// Sounds when it is tapped: a rubber duck, a bell.
class Base_Sound_Click : public Base_Click
{
public:
    std::string m_Sound_Name;
    std::string m_Sound_Taken = "Tieng cam do"; ///< when it is taken up, but not on top of that of a tap

    CONTENT_FIELDS(Base_Click, m_Sound_Name, m_Sound_Taken)

    void On_Item_Click() override;
    bool On_Move_Object() override;

private:
    bool m_Is_Playing_Sound = false;
};
