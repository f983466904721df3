#pragma once
#include "engine/content/fields.h"
#include "engine/time/tween.h"

/// A button that sinks under the finger, acts a moment later and springs back. In a list it acts at the release of a
/// finger that hasn't moved; one that moves goes on to the list.
class AnimatedButton : public Component
{
public:
    bool interactable = true; ///< asked at the press only
    Content_Event m_OnClick;
    std::vector<std::function<void()>> m_On_Click_Calls;

    void Press();
    /// Shrinks away until its node is active no more. It takes no taps from the first moment on.
    void Play_Anim_Hide(float seconds, Ease ease = Ease::Linear);
    void Play_Anim_Show(float seconds);

    void Create() override;
    void Enable() override;

    CONTENT_FIELDS(Component, interactable)

private:
    void Scale(float to, float seconds, Ease ease);
    void Act();
    bool m_Is_Leaving = false;
    bool m_Is_Held = false; ///< in a list: waits for the release
    Vec2 m_Down;
    Vec2 m_Rest_Scale{1, 1};
    Tween m_Tween_Scale;
};
