#pragma once
#include "engine/content/drawing.h"
#include "engine/time/tween.h"

/// Scenery that is never quite still, as its drawing says: clouds drift, trees sway, water and smoke flow. Every piece is
/// at another moment of its movement.
class Scenery_Motion : public Component
{
public:
    /// Adds one when the part has drift="x y seconds", sway="degrees seconds" or flow="x y seconds".
    static void Add_If_Drawn(const Drawing_Part& part, Node& node);

    void Create() override;
    void Enable() override;
    void Disable() override { m_Tween.Kill(); }

private:
    void Show(float part);

    enum class Way { Drift, Sway, Flow } m_Way = Way::Drift;
    Vec2 m_Reach; ///< units; for Sway x is an angle
    float m_Seconds = 1;
    Vec2 m_Rest;
    Tween m_Tween;
};
