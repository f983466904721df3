#pragma once
#include "engine/device/screen_shape.h"
#include "engine/scene/node.h"

/// What is shown: always 19.2 units wide, centred on its node. Screens are children of its node.
class Camera : public Component
{
public:
    static constexpr float View_Width = 19.2f;

    static Camera* Main(); ///< the active one that came last
    Vec2 View_Size() const; ///< follows the screen's shape
    Rect View() const;
    Vec2 To_World(Vec2 pixel) const; ///< pixels count from the top left corner
    Vec2 To_Pixel(Vec2 world) const;

    void Enable() override;
    void Disable() override;
};
