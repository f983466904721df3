#pragma once
#include "engine/draw/sprite.h"

/// A bar whose width is the progress; its left end stays.
class Progress_Bar : public Component
{
public:
    /// When full it is so much longer than it is drawn.
    explicit Progress_Bar(float more) : m_More(more) {}
    float Get_Progress() const { return m_Progress; }
    void Set_Progress(float part);

    void Create() override;

private:
    float m_More;
    Rect m_Full;
    float m_Progress = 1;
};
