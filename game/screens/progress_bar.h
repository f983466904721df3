#pragma once
#include "engine/draw/sprite.h"

/// A bar whose width is the progress: drawn full, its ends stay and its middle is cut.
class Progress_Bar : public Component
{
public:
    float Get_Progress() const { return m_Progress; }
    void Set_Progress(float part);

    void Create() override;

private:
    Rect m_Full;
    float m_Progress = 1;
};
