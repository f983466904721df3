#pragma once
#include "engine/time/tween.h"
#include "game/objects/taps/base_click.h"

/// A box with a sliding cover. While it is shut nothing can be taken out of it.
class Hide_Inside_Box : public Base_Click
{
public:
    Ref<Node> m_Sprite;          ///< the cover, drawn open
    float m_Move_Distance = -0.5f;
    std::string m_Sound_Name = "Slide Closet";

    CONTENT_FIELDS(Base_Click, m_Sprite, m_Move_Distance, m_Sound_Name)

    void On_Ready_Update_UI(bool is_from_click) override;

private:
    Tween m_Tween;
};
