#include "game/props/shared/small/clock_controller.h"

#include "engine/content/turn_about.h"
#include "engine/time/clock.h"

REGISTER_COMPONENT(Clock_Controller)
REGISTER_COMPONENT(Pendulum_Clock)

void Clock_Controller::Continue_Run()
{
    Loop_Second();
    m_Tween_Loop_Second = Call_Every(*this, 1, [this] { Loop_Second(); }, Follows::Real_Time);
}

void Clock_Controller::Loop_Second()
{
    constexpr int hour = 3600, half_day = 12 * hour;
    int64_t now = Wall_Seconds();
    if (m_Hour_Hand) Turn_About(*m_Hour_Hand, m_Pos_Hands, 360 - float(now % half_day) / half_day * 360);
    if (m_Minute_Hand) Turn_About(*m_Minute_Hand, m_Pos_Hands, 360 - float(now % hour) / hour * 360);
}

// ---- the pendulum ----

static constexpr float Swing_Angle = 7;

void Pendulum_Clock::Stop_Run()
{
    Clock_Controller::Stop_Run();
    m_Tween_Rotate.Kill();
    if (m_Qua_Lac) Turn_About(*m_Qua_Lac, m_Pos_Qua_Lac, 0);
}

void Pendulum_Clock::Continue_Run()
{
    Clock_Controller::Continue_Run();
    if (m_Qua_Lac) Swing(-Swing_Angle);
}

/// Down faster and faster, up slower and slower, with a tick where it turns back.
void Pendulum_Clock::Swing(float from)
{
    auto turn = [this](float angle) { Turn_About(*m_Qua_Lac, m_Pos_Qua_Lac, angle); };
    m_Tween_Rotate = Tween_Value(*this, from, 0, 0.5f, turn, {.ease = Ease::In_Cubic, .on_complete = [=, this] {
        m_Tween_Rotate = Tween_Value(*this, 0, -from, 0.5f, turn, {.ease = Ease::Out_Cubic, .on_complete = [=, this] {
            m_AudioSource.Play("Pendulumclock");
            Swing(-from);
        }});
    }});
}
