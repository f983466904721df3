#pragma once
#include "engine/sound/sound_source.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// Shows the time of day. Its drawing has the hands pointing to twelve.
class Clock_Controller : public Object_Companion
{
public:
    Ref<Node> m_Hour_Hand, m_Minute_Hand;
    Mark m_Pos_Hands; ///< what they turn about

    CONTENT_FIELDS(Object_Companion, m_Hour_Hand, m_Minute_Hand, m_Pos_Hands)

    void First_Frame() override { Continue_Run(); }
    virtual void Stop_Run() { m_Tween_Loop_Second.Kill(); }
    virtual void Continue_Run();

private:
    void Loop_Second();
    Tween m_Tween_Loop_Second;
};

/// With a pendulum that ticks at each end of its way.
class Pendulum_Clock : public Clock_Controller
{
public:
    Ref<Node> m_Qua_Lac; ///< the pendulum
    Mark m_Pos_Qua_Lac;  ///< what it hangs from

    CONTENT_FIELDS(Clock_Controller, m_Qua_Lac, m_Pos_Qua_Lac)

    void Stop_Run() override;
    void Continue_Run() override;
    void Disable() override { m_Tween_Rotate.Kill(); }

private:
    void Swing(float from);
    Tween m_Tween_Rotate;
    Sound_Source m_AudioSource;
};
