#pragma once
#include "game/props/shared/music/performers.h"

/// On the stage: the first who comes sings, or all dance, as the music wants.
class Autoplay_Anim_Character : public Performers
{
public:
    bool m_Is_Singer = false, m_Is_Dancer = false;

    CONTENT_FIELDS(Performers, m_Is_Singer, m_Is_Dancer)

protected:
    void Perform() override;
};
