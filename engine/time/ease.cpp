#include "engine/time/ease.h"

#include <cmath>
#include <numbers>

static constexpr float Pi = std::numbers::pi_v<float>;
static constexpr float Overshoot = 1.70158f;

static float Bounce(float t)
{
    if (t < 1 / 2.75f) return 7.5625f * t * t;
    if (t < 2 / 2.75f) return t -= 1.5f / 2.75f, 7.5625f * t * t + .75f;
    if (t < 2.5f / 2.75f) return t -= 2.25f / 2.75f, 7.5625f * t * t + .9375f;
    return t -= 2.625f / 2.75f, 7.5625f * t * t + .984375f;
}

/// An ease for both ends from one for the start.
template <class In> static float Both_Ends(float t, In in) { return t < .5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2; }

float Apply_Ease(Ease ease, float t)
{
    auto square = [](float x) { return x * x; };
    auto cube = [](float x) { return x * x * x; };
    auto back = [](float x) { return x * x * ((Overshoot + 1) * x - Overshoot); };
    auto big_back = [](float x) { return x * x * ((Overshoot * 1.525f + 1) * x - Overshoot * 1.525f); };
    auto circle = [](float x) { return 1 - std::sqrt(1 - x * x); };

    switch (ease) {
    case Ease::Linear: return t;
    case Ease::In_Quad: return square(t);
    case Ease::Default:
    case Ease::Out_Quad: return 1 - square(1 - t);
    case Ease::In_Out_Quad: return Both_Ends(t, square);
    case Ease::In_Cubic: return cube(t);
    case Ease::Out_Cubic: return 1 - cube(1 - t);
    case Ease::In_Out_Cubic: return Both_Ends(t, cube);
    case Ease::In_Sine: return 1 - std::cos(t * Pi / 2);
    case Ease::Out_Sine: return std::sin(t * Pi / 2);
    case Ease::In_Out_Sine: return (1 - std::cos(t * Pi)) / 2;
    case Ease::In_Expo: return t <= 0 ? 0 : std::pow(2.f, 10 * t - 10);
    case Ease::Out_Expo: return t >= 1 ? 1 : 1 - std::pow(2.f, -10 * t);
    case Ease::In_Out_Circ: return Both_Ends(t, circle);
    case Ease::In_Back: return back(t);
    case Ease::Out_Back: return 1 - back(1 - t);
    case Ease::In_Out_Back: return Both_Ends(t, big_back);
    case Ease::Out_Elastic: return t <= 0 ? 0 : t >= 1 ? 1 : std::pow(2.f, -10 * t) * std::sin((t * 10 - .75f) * 2 * Pi / 3) + 1;
    case Ease::Out_Bounce: return Bounce(t);
    }
    return t;
}
