#include "game/town/coming_soon_animaion.h"

#include "engine/device/touch.h"
#include "engine/screen/pointer.h"

REGISTER_COMPONENT(ComingSoonAnimaion)

void ComingSoonAnimaion::Create()
{
    auto& area = targetTransform->Add<Press_Area>();
    area.m_On_Press = [this](Vec2) {
        if (Touches().size() == 1) ShowAnim();
    };
    area.m_Gives_Way = true;
}

void ComingSoonAnimaion::Disable()
{
    m_Tween_Scale.Kill();
    m_Tween_Next.Kill();
}

void ComingSoonAnimaion::ShowAnim()
{
    constexpr float appears = 1, beat = 1, pulses = 5, goes = 0.8f, rests = 15;
    Node& badge = *targetTransform;
    badge.Set_Local_Scale(0);
    Disable();
    m_Tween_Scale = Scale_To(badge, {1, 1}, appears, {.on_complete = [=, this, &badge] {
        m_Tween_Scale = Scale_To(badge, {1.1f, 1.1f}, beat, {.loops = Endless, .loop = Loop::Back_And_Forth});
        m_Tween_Next = Call_Later(*this, pulses, [=, this, &badge] {
            m_Tween_Scale = Scale_To(badge, {0, 0}, goes);
            m_Tween_Next = Call_Later(*this, goes + rests, [this] { ShowAnim(); });
        });
    }});
}
