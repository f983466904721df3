#pragma once
#include "tools/bake/sound/notes.h"

#include <optional>

/// A glide through pitches, each as log2 of its Hertz; empty where there is none.
using Glide = std::vector<double>;
/// Something that sways: how often a second, how far.
struct Sway
{
    double rate, depth;
};

struct Effect_Layer
{
    std::string source;
    std::vector<Glide> pitches; ///< struck in turn; one empty glide = all of the noise
    bool steady = false;        ///< fills its loop
    double rise = .002, hold = 0, fall = 0;
    double db = 0, at = 0, step = .08, rush = 1, fade = 0, spread = 0, narrow = .7;
    int strokes = 1;
    std::optional<double> over, glide;
    std::optional<Sway> vibrato, tremolo;
    Glide low_pass, high_pass, band_pass;
};

/// A sound effect as effects.txt describes it.
struct Effect
{
    std::string name, level;
    double loop = 0, vary = 0; ///< seconds, semitones
    std::optional<Sway> echo;  ///< seconds until it comes back, dB
    std::vector<Effect_Layer> layers;
    int line = 0;
    std::string text; ///< as written, without comments
};

/// All recipes of a file. What is wrong goes to `errors` as "file:line: reason", and the rest is read on.
std::vector<Effect> Read_Effects(std::string_view text, const std::string& file, std::vector<std::string>& errors);
/// At its final loudness.
Samples Render_Effect(const Effect& effect);
