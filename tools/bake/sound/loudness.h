#pragma once
#include "tools/bake/sound/notes.h"

/// Loudness in LUFS, as the ear weighs it (ITU-R BS.1770).

/// Of the loudest tenth of a second.
double Loudest(const Samples& samples);
/// Of a whole piece; its quiet moments don't count.
double Loudness(const Samples& left, const Samples& right);
double Peak(const Samples& samples);
/// How far the jump from a loop's end to its start sticks out of the jumps around it, in dB; below 6 nobody hears it.
double Seam(const Samples& samples);
