#pragma once
#include "engine/time/tween.h"
#include "game/objects/movables/drag_drop_check_object.h"

/// A tool that leans over while the player holds it: its working end comes to the finger. Where it is counts as if it stood
/// upright. In somebody's hand it keeps leaning.
class Object_Rotate_Controller : public Drag_Drop_Check_Object
{
public:
    float m_Angle = 20, m_Speed = 50; ///< degrees, and degrees a second
    Mark m_Pos_Finger;                ///< its working end; else it leans about its middle

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Angle, m_Speed, m_Pos_Finger)

    float Get_Angle_In_Hand() const override;
    Vec2 Limit_Drag(Vec2 point) const override { return point + m_From_Finger; }

protected:
    void Play_Holding_Event() override;
    void Play_Moving_Event() override;
    void Play_Drop_Event() override { Lean(0); }

private:
    void Lean(float to);
    void Place(float angle);

    Tween m_Tween_Lean;
    Vec2 m_Finger;      ///< from its foot
    Vec2 m_From_Finger; ///< so far beside the finger it stands up that leaned in a hand
};
