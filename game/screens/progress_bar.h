#pragma once
#include "engine/draw/sprite.h"

/// A bar whose width is the progress; its left end stays. As drawn it shows its full width.
class Progress_Bar : public Component
{
public:
    float Get_Progress() const { return m_Progress; }
    void Set_Progress(float part);

    void Create() override { m_Full = Get_Component<Sprite>()->Area(); }

private:
    Rect m_Full;
    float m_Progress = 1;
};
