#pragma once
#include "engine/time/tween.h"

/// Grows and shrinks a little, over and over, as long as it can be seen: look here.
class ButtonFlickAnim : public Component
{
public:
    float scaleSpeed = 0.5f; ///< seconds for each way

    void Enable() override
    {
        m_Tween_Scale = Scale_To(Get_Node(), {1.1f, 1.1f}, scaleSpeed,
                                 {.ease = Ease::Out_Quad, .loops = Endless, .loop = Loop::Back_And_Forth});
    }
    void Disable() override
    {
        m_Tween_Scale.Kill();
        Get_Node().Set_Local_Scale(1);
    }

private:
    Tween m_Tween_Scale;
};
