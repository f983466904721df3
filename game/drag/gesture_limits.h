#pragma once

/// A press shorter than this is a tap; a longer one lifts the thing.
inline constexpr float Tap_Seconds = 0.15f;
/// No new press so soon after the last one: what a tap has moved is back in its place by then.
inline constexpr float Press_Pause = Tap_Seconds + 0.13f;
/// In world units: a finger that rolls no farther has not moved.
inline constexpr float Tap_Distance = 0.1f;
/// In world units: a finger this far beside a spoon means the spoon.
inline constexpr float Fingertip = 0.3f;
