#pragma once
#include "engine/time/tween.h"
#include "game/objects/movables/drag_drop_check_object.h"

/// Tilts in the player's hand: a teapot that is about to pour, a kite that flies.
class AutoRotateObject : public Drag_Drop_Check_Object
{
public:
    float m_Rotation = 90, m_Time = 0.25f;         ///< degrees, and how long it takes
    Ref<Node> m_Sprite_Rotate;                     ///< turns instead of all of it

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Rotation, m_Time, m_Sprite_Rotate)

protected:
    void Play_Holding_Event() override;
    void Play_Drop_Event() override;
    void Turn(float degrees);
    void Keep_At_Finger(); ///< its middle stays where it is now, however it turns
    void Stand_On_Foot();

private:
    Tween m_Tween_Rotate_Object;
    std::optional<Vec2> m_Middle; ///< where the finger has it
};
