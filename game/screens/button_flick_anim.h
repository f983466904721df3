#pragma once
#include "engine/time/tween.h"

/// Grows and shrinks a little, over and over, as long as it can be seen: look here.
class ButtonFlickAnim : public Component
{
public:
    float scaleSpeed = 0.5f; ///< seconds for each way

    void Enable() override
    {
        constexpr float popped_up = 0.3f; // a button does so when it appears
        m_Tween_Scale = Tween_Value(*this, 1, 1.1f, scaleSpeed, [this](float scale) { Get_Node().Set_Local_Scale(scale); },
                                    {.ease = Ease::Out_Quad, .delay = popped_up, .loops = Endless, .loop = Loop::Back_And_Forth});
    }
    void Disable() override
    {
        m_Tween_Scale.Kill();
        Get_Node().Set_Local_Scale(1);
    }

private:
    Tween m_Tween_Scale;
};
