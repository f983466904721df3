#pragma once
#include "engine/time/tween.h"
#include "game/screens/base_ui.h"

/// The title: the town on a turning ball, and Play.
class UI_Home : public Base_UI
{
public:
    Ref<Node> btn_play;
    Ref<Node> m_Wheel; ///< takes the finger for targetObject, which turns on it
    Ref<Node> targetObject, targetObject_1; ///< the ball, and what turns behind it at 0.6 of its angle
    float dragSpeed = 5;                    ///< degrees for a finger's way times its distance from the middle

    void Create() override;
    void Enable() override { m_Is_Calm = true; }
    void Frame() override;
    void OnReadyOpenUI() override;
    void _Btn_Play_On_Click();

    CONTENT_FIELDS(Base_UI, btn_play, m_Wheel, targetObject, targetObject_1, dragSpeed)
    CONTENT_OPERATIONS(UI_Home, Base_UI, _Btn_Play_On_Click)

private:
    void Turn(float degrees);

    bool m_Is_Lock_Click = false, m_Is_Held = false;
    bool m_Is_Calm = true; ///< it turns by itself
    float m_Spin = 0; ///< degrees a second
    Vec2 m_Last;      ///< the finger in the world
};
