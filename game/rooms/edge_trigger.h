#pragma once
#include "engine/scene/node.h"
#include "game/core/thing_types.h"

/// Beside the room's camera: whoever drags something against the edge of the screen sees more of the room.
class Collision_Bound_Camera : public Component
{
public:
    void Enable() override;
    void Disable() override;
    void Frame() override;

private:
    Type_Direction Touched_Edge() const; ///< None while nothing is dragged against one

    bool m_Is_Dragging = false, m_Is_Picked_Up_There = false;
    double m_Time_Start = 0;
    Type_Direction m_Touched = Type_Direction::None;
};
