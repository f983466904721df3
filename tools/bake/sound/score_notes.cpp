#include "tools/bake/sound/score.h"

#include <cmath>
#include <numbers>

struct Chord
{
    double start;
    std::vector<int> tones; ///< pitch classes from the root up
    int bass;
};

/// A word of a bar and its time.
struct Token
{
    std::string word;
    double start, length;
};

static Chord To_Chord(const std::string& symbol, double start)
{
    static const std::map<std::string, std::vector<int>> kinds = {
        {"", {0, 4, 7}},       {"m", {0, 3, 7}},     {"7", {0, 4, 7, 10}},     {"maj7", {0, 4, 7, 11}}, {"m7", {0, 3, 7, 10}},
        {"6", {0, 4, 7, 9}},   {"m6", {0, 3, 7, 9}}, {"dim", {0, 3, 6}},       {"dim7", {0, 3, 6, 9}},  {"m7b5", {0, 3, 6, 10}},
        {"aug", {0, 4, 8}},    {"sus4", {0, 5, 7}},  {"7sus4", {0, 5, 7, 10}}, {"add9", {0, 2, 4, 7}},  {"maj9", {2, 4, 7, 11}},
        {"m9", {2, 3, 7, 10}}, {"9", {2, 4, 7, 10}}};
    size_t root_end = symbol.size() > 1 && (symbol[1] == 'b' || symbol[1] == '#') ? 2 : 1;
    size_t slash = std::min(symbol.find('/'), symbol.size());
    int root = Note_Key(symbol.substr(0, root_end) + "0");
    int bass = slash < symbol.size() ? Note_Key(symbol.substr(slash + 1) + "0") : root;
    auto kind = kinds.find(slash >= root_end ? symbol.substr(root_end, slash - root_end) : "?");
    if (root < 0 || bass < 0 || kind == kinds.end()) throw Recipe_Error("unknown chord '" + symbol + "'");
    Chord chord{start, kind->second, bass % 12};
    for (int& tone : chord.tones) tone = (tone + root) % 12;
    return chord;
}

/// The tokens of a bar share its time equally, brackets share one token's time.
static std::vector<Token> Share_Out(const Score_Bar& words, double start, double length)
{
    std::vector<Score_Bar> groups;
    int depth = 0;
    for (auto word : words) {
        if (!depth) groups.emplace_back();
        for (char letter : word) depth += (letter == '(') - (letter == ')');
        std::erase_if(word, [](char letter) { return letter == '(' || letter == ')'; });
        groups.back().push_back(word);
    }
    if (depth) throw Recipe_Error("a bracket has no partner");
    std::vector<Token> tokens;
    double share = length / groups.size();
    for (size_t i = 0; i < groups.size(); ++i)
        for (size_t j = 0; j < groups[i].size(); ++j)
            tokens.push_back({groups[i][j], start + i * share + j * share / groups[i].size(), share / groups[i].size()});
    return tokens;
}

/// The chord's notes close together, as near as possible to the chord before.
static std::vector<int> Voicing(const std::vector<int>& tones, int centre, const std::vector<int>& before)
{
    std::vector<int> best;
    double nearest = 1e9;
    for (size_t turn = 0; turn < tones.size(); ++turn)
        for (int octave = 2; octave < 8; ++octave) {
            std::vector<int> notes = {tones[turn] + 12 * octave};
            for (size_t i = 1; i < tones.size(); ++i) {
                int up = (tones[(turn + i) % tones.size()] - notes.back() % 12 + 12) % 12;
                notes.push_back(notes.back() + (up ? up : 12));
            }
            double sum = 0;
            for (int note : notes) sum += note;
            double away = std::abs(sum / notes.size() - centre);
            if (!before.empty()) away = away * .6 + std::abs(notes[0] - before[0]) + std::abs(notes.back() - before.back());
            if (away < nearest) nearest = away, best = notes;
        }
    return best;
}

/// Writes one voice of one section; remembers how its last chord lay.
class Voice_Writer
{
public:
    Voice_Writer(const Score& score, int voice, Dice& dice) : m_Score(score), m_Voice(score.voices[voice]), m_Index(voice), m_Dice(dice) {}

    void Write(const Score_Section& section, const Score_Line& line, const std::vector<Chord>& chords, size_t bars, double start,
               std::vector<Score_Note>& notes)
    {
        if (bars % line.bars.size())
            throw Recipe_Error(m_Voice.name + " has " + std::to_string(line.bars.size()) + " bars, which don't fit into " +
                               std::to_string(bars));
        size_t held = notes.size(), held_end = notes.size(); // what a following - makes longer
        for (size_t i = 0; i < bars; ++i) {
            auto* words = &line.bars[i % line.bars.size()];
            if (auto figure = m_Score.figures.find(words->front()); words->size() == 1 && figure != m_Score.figures.end())
                words = &figure->second;
            for (auto& token : Share_Out(*words, start + i * m_Score.beats, m_Score.beats)) {
                if (token.word == "-") {
                    for (size_t k = held; k < held_end; ++k) notes[k].length += token.length;
                    continue;
                }
                held = held_end = notes.size();
                if (token.word == ".") continue;
                auto chord = chords.begin();
                for (auto next = chords.begin(); next != chords.end() && next->start <= token.start + 1e-6; ++next) chord = next;
                bool is_short = token.word.find('\'') != token.word.npos, strong = token.word.find('!') != token.word.npos;
                std::string mark = token.word.substr(0, token.word.find_last_not_of("'!") + 1);
                double force = Force(token.start - start) * section.strength *
                               (mark == "o"   ? .7
                                : mark == "X" ? 1.15
                                              : 1) *
                               (strong ? 1.15 : 1);
                for (int key : Keys(mark, *chord)) notes.push_back({m_Index, token.start, token.length, key, force, is_short});
                held_end = notes.size();
            }
        }
    }

private:
    std::vector<int> Keys(const std::string& mark, const Chord& chord)
    {
        if (m_Voice.drum) {
            if (mark != "o" && mark != "x" && mark != "X") throw Recipe_Error("drums play o x X, not '" + mark + "'");
            return {m_Voice.program};
        }
        if (mark == "b" || mark == "f") {
            int tone = chord.bass, low = Note_Key("E2");
            if (mark == "f") {
                tone = chord.tones[0];
                for (int other : chord.tones)
                    if (int up = (other - chord.bass + 12) % 12; up >= 6 && up <= 8) {
                        tone = other;
                        break;
                    }
            }
            return {low + (tone - low % 12 + 12) % 12};
        }
        if (mark == "*" || (mark.size() == 1 && mark[0] >= '1' && mark[0] <= '9')) {
            if (!m_Voice.centre) throw Recipe_Error("voice '" + m_Voice.name + "' plays chords and needs a centre, such as G4");
            if (m_Tones != chord.tones) m_Notes = Voicing(m_Tones = chord.tones, m_Voice.centre, m_Notes);
            if (mark == "*") return m_Notes;
            int step = mark[0] - '1', size = int(m_Notes.size());
            return {m_Notes[step % size] + 12 * (step / size)};
        }
        std::vector<int> keys;
        for (size_t from = 0; from <= mark.size();) {
            size_t to = std::min(mark.find('+', from), mark.size());
            keys.push_back(Note_Key(mark.substr(from, to - from)));
            if (keys.back() < 0) throw Recipe_Error("what is '" + mark + "'?");
            from = to + 1;
        }
        return keys;
    }

    /// The first beat is strongest, phrases of four bars swell and fade, and nobody plays like a machine.
    double Force(double since)
    {
        double beat = std::fmod(since, m_Score.beats);
        double force = 78 + (beat < .01 ? 6 : beat == std::floor(beat) ? 2 : -5) + 6 * m_Dice.Roll() - 3;
        return force + 6 * std::sin(std::numbers::pi * std::fmod(since / m_Score.beats, 4) / 4);
    }

    const Score& m_Score;
    const Score_Voice& m_Voice;
    int m_Index;
    Dice& m_Dice;
    std::vector<int> m_Tones, m_Notes;
};

std::vector<Score_Note> Write_Notes(const Score& score, int& length)
{
    std::vector<Score_Note> notes;
    Dice dice(score.title);
    std::vector<Voice_Writer> writers;
    for (size_t i = 0; i < score.voices.size(); ++i) writers.emplace_back(score, int(i), dice);
    length = 0;
    for (auto& name : score.form) {
        auto& section = score.sections.at(name);
        auto& symbols = section.lines.at("chords");
        std::vector<Chord> chords;
        const Score_Line* line = &symbols;
        try {
            for (size_t i = 0; i < symbols.bars.size(); ++i)
                for (auto& token : Share_Out(symbols.bars[i], length + double(i) * score.beats, score.beats)) {
                    if (token.word != "-") chords.push_back(To_Chord(token.word, token.start));
                    else if (chords.empty()) throw Recipe_Error("a section starts with a chord");
                }
            for (size_t i = 0; i < score.voices.size(); ++i) {
                auto found = section.lines.find(score.voices[i].name);
                if (found == section.lines.end()) continue;
                line = &found->second;
                writers[i].Write(section, *line, chords, symbols.bars.size(), length, notes);
            }
        } catch (const Recipe_Error& error) {
            throw Score_Error(line->number, "[" + name + "] " + error.what());
        }
        length += int(symbols.bars.size()) * score.beats;
    }
    return notes;
}
