#pragma once
#include "engine/scene/node.h"

#include <functional>
#include <optional>

/// A hand that shows without a word what can be done, when nobody has touched the screen for a while.
class Teaching_Hand : public Component
{
public:
    std::string m_Drawing;                       ///< "hand" taps, "hand_drag" carries something to the right
    std::function<std::optional<Vec2>()> m_Place; ///< where, in the world; nothing while there is no need

    void Frame() override;
    void Disable() override { Hide(); }

private:
    void Hide();
    float m_Since_Touch = 0;
    Ref<Node> m_Hand;
};
