#include "tools/bake/sound/effect.h"

#include "engine/base/text.h"

#include <cmath>

static constexpr std::string_view s_Sources = "sine flute reed wood bar glass metal bell skin noise";
static constexpr std::string_view s_Levels = "bed tiny soft mid big";

static void Demand(std::string_view word, std::string_view known, const char* what)
{
    for (auto other : Split(known, ' '))
        if (other == word) return;
    throw Recipe_Error("unknown " + std::string(what) + " '" + std::string(word) + "'; there are: " + std::string(known));
}

static Glide To_Glide(std::string_view word)
{
    Glide glide;
    for (auto stop : Split(word, '>')) {
        int key = Note_Key(stop);
        double hertz = key < 0 ? To_Number(stop) : 440 * std::pow(2, (key - 69) / 12.);
        if (hertz < 10 || hertz > 18000) throw Recipe_Error("nobody hears " + std::string(stop) + " Hz");
        glide.push_back(std::log2(hertz));
    }
    return glide;
}

static Sway To_Sway(std::string_view word)
{
    auto numbers = To_Numbers(word, 2);
    return {numbers[0], numbers[1]};
}

/// [name] level, then pairs of word and value
static Effect Read_Head(std::string_view line)
{
    Effect effect;
    size_t end = line.find(']');
    effect.name = Trim(line.substr(1, end == line.npos ? end : end - 1));
    if (end == line.npos || effect.name.empty()) throw Recipe_Error("a sound starts with [its name] and its level");
    auto words = Words_Of(line.substr(end + 1));
    if (words.size() % 2 == 0) throw Recipe_Error("[" + effect.name + "] needs a level, then pairs of word and value");
    Demand(effect.level = words[0], s_Levels, "level");
    for (size_t i = 1; i < words.size(); i += 2) {
        Demand(words[i], "vary loop echo", "word");
        if (words[i] == "vary") effect.vary = To_Number(words[i + 1]);
        if (words[i] == "loop") effect.loop = To_Number(words[i + 1]);
        if (words[i] == "echo") effect.echo = To_Sway(words[i + 1]);
    }
    if (effect.loop < 0 || effect.loop > 60) throw Recipe_Error("a loop lasts up to 60 seconds");
    if (effect.echo && (effect.echo->rate <= 0 || effect.echo->depth >= 0))
        throw Recipe_Error("an echo comes later and quieter, such as 0.2/-12");
    return effect;
}

static void Read_Shape(Effect_Layer& layer, std::string_view word)
{
    if ((layer.steady = word == "~")) return;
    auto times = To_Numbers(word, std::min<size_t>(3, Split(word, '/').size()));
    layer.fall = times.back();
    if (times.size() > 1) layer.rise = times[0];
    if (times.size() > 2) layer.hold = times[1];
    if (layer.rise < 0 || layer.hold < 0 || layer.fall <= 0 || layer.rise + layer.hold + layer.fall > 60)
        throw Recipe_Error("no sound lasts '" + std::string(word) + "' seconds");
}

/// source pitch shape dB, then pairs of word and value
static Effect_Layer Read_Layer(const std::vector<std::string>& words, const Effect& effect)
{
    if (words.size() < 4 || words.size() % 2) throw Recipe_Error("a layer is: source pitch shape dB, then pairs of word and value");
    Effect_Layer layer;
    Demand(layer.source = words[0], s_Sources, "source");
    if (words[1] == "-" && layer.source == "noise") layer.pitches.emplace_back();
    else
        for (auto pitch : Split(words[1], ',')) layer.pitches.push_back(To_Glide(pitch));
    Read_Shape(layer, words[2]);
    if (layer.steady && !effect.loop) throw Recipe_Error("~ fills a loop, and [" + effect.name + "] is none");
    layer.db = To_Number(words[3]);
    layer.strokes = int(layer.pitches.size());
    for (size_t i = 4; i < words.size(); i += 2) {
        const std::string &word = words[i], &value = words[i + 1];
        Demand(word, "at x step rush fade over spread glide vib trem lp hp bp q", "word");
        if (word == "at") layer.at = To_Number(value);
        if (word == "x") layer.strokes = int(To_Number(value));
        if (word == "step") layer.step = To_Number(value);
        if (word == "rush") layer.rush = To_Number(value);
        if (word == "fade") layer.fade = To_Number(value);
        if (word == "over") layer.over = To_Number(value);
        if (word == "spread") layer.spread = To_Number(value);
        if (word == "glide") layer.glide = To_Number(value);
        if (word == "vib") layer.vibrato = To_Sway(value);
        if (word == "trem") layer.tremolo = To_Sway(value);
        if (word == "lp") layer.low_pass = To_Glide(value);
        if (word == "hp") layer.high_pass = To_Glide(value);
        if (word == "bp") layer.band_pass = To_Glide(value);
        if (word == "q") layer.narrow = To_Number(value);
    }
    if (layer.strokes < 1 || layer.strokes > 1000) throw Recipe_Error("x takes 1 to 1000 strokes");
    if (layer.at < 0 || layer.step < 0 || layer.rush <= 0 || layer.narrow <= 0 || layer.glide.value_or(1) <= 0 ||
        layer.over.value_or(1) <= 0)
        throw Recipe_Error("at and step can't be negative; rush, over, glide and q are above 0");
    return layer;
}

std::vector<Effect> Read_Effects(std::string_view text, const std::string& file, std::vector<std::string>& errors)
{
    std::vector<Effect> effects;
    bool skip = false; // the layers of a sound whose head is wrong
    int number = 0;
    for (auto line : Split(text, '\n')) {
        ++number;
        line = Trim(line);
        if (line.empty() || line[0] == '#') continue;
        try {
            if (line[0] == '[') {
                skip = true;
                Effect effect = Read_Head(line);
                for (auto& other : effects)
                    if (other.name == effect.name)
                        throw Recipe_Error("[" + effect.name + "] is already in line " + std::to_string(other.line));
                skip = false;
                effect.line = number;
                effects.push_back(std::move(effect));
            } else if (effects.empty() && !skip) {
                throw Recipe_Error("a layer before the first [name]");
            } else if (!skip) {
                effects.back().layers.emplace_back(); // is there even if it is wrong
                effects.back().layers.back() = Read_Layer(Words_Of(line), effects.back());
            }
            if (!skip) effects.back().text.append(line) += '\n';
        } catch (const Recipe_Error& error) {
            errors.push_back(file + ":" + std::to_string(number) + ": " + error.what());
        }
    }
    for (auto& effect : effects)
        if (effect.layers.empty()) errors.push_back(file + ":" + std::to_string(effect.line) + ": [" + effect.name + "] has no layers");
    return effects;
}
