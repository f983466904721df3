#pragma once
#include "game/objects/taps/base_click.h"

/// A lamp. While it is lit, its glow lies over the room.
class Light_OnClick : public Base_Click
{
public:
    std::vector<Ref<Node>> m_All_Light_On, m_All_Light_Off; ///< shown while it is lit, or dark

    CONTENT_FIELDS(Base_Click, m_All_Light_On, m_All_Light_Off)

    void On_Ready_Update_UI(bool is_From_Click) override;
};
