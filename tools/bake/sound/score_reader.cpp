#include "tools/bake/sound/score.h"

#include "engine/base/text.h"

static int To_Whole(const std::string& word, int from, int to)
{
    auto value = To_Int(word);
    if (!value || *value < from || *value > to)
        throw Recipe_Error("'" + word + "' should be a whole number from " + std::to_string(from) + " to " + std::to_string(to));
    return *value;
}

/// voice name program volume pan centre, or: voice name dKEY strength
static Score_Voice Read_Voice(const Score_Bar& words)
{
    if (words.size() < 4) throw Recipe_Error("a voice is: voice name program volume pan centre");
    Score_Voice voice;
    voice.name = words[1];
    voice.drum = words[2][0] == 'd';
    voice.program = To_Whole(voice.drum ? words[2].substr(1) : words[2], 0, 127);
    voice.volume = To_Whole(words[3], 0, 127);
    if (!voice.drum && words.size() < 5) throw Recipe_Error("voice '" + voice.name + "' needs a pan, 64 is the middle");
    if (words.size() > 4) voice.pan = To_Whole(words[4], 0, 127);
    if (words.size() > 5 && (voice.centre = Note_Key(words[5])) < 0) throw Recipe_Error("'" + words[5] + "' is no note");
    return voice;
}

/// [A2 = A] 98
static Score_Section& Read_Section(Score& score, std::string_view line)
{
    size_t end = line.find(']');
    if (end == line.npos) throw Recipe_Error("a section starts with [its name]");
    auto head = Split(line.substr(1, end - 1), '=');
    std::string name(Trim(head[0])), source(head.size() > 1 ? Trim(head[1]) : "");
    if (name.empty() || score.sections.count(name)) throw Recipe_Error("section [" + name + "] needs a name of its own");
    if (!source.empty() && !score.sections.count(source)) throw Recipe_Error("no section '" + source + "' above this line");
    Score_Section section = source.empty() ? Score_Section() : score.sections[source];
    auto strength = Trim(line.substr(end + 1));
    section.strength = strength.empty() ? 1 : To_Number(strength) / 100;
    return score.sections[name] = section;
}

static void Read_Setting(Score& score, const Score_Bar& words, std::string_view rest)
{
    if (words[0] == "title") score.title = rest;
    else if (words[0] == "tempo") score.tempo = To_Whole(std::string(rest), 20, 300);
    else if (words[0] == "beats") score.beats = To_Whole(std::string(rest), 1, 16);
    else if (words[0] == "swing") score.swing = To_Number(rest);
    else if (words[0] == "form") score.form = Words_Of(rest);
    else throw Recipe_Error("unknown word '" + words[0] + "'; there are: title tempo beats swing form voice figure");
    if (score.swing < .3 || score.swing > .8) throw Recipe_Error("swing goes from .3 to .8");
}

static Score_Line Read_Bars(int number, std::string_view rest)
{
    Score_Line line{number, {}};
    for (auto bar : Split(rest, '|')) {
        line.bars.push_back(Words_Of(bar));
        if (line.bars.back().empty()) throw Recipe_Error("bar " + std::to_string(line.bars.size()) + " is empty; . is a rest");
    }
    return line;
}

Score Read_Score(std::string_view text, const std::string& file, std::vector<std::string>& errors)
{
    Score score;
    Score_Section* section = nullptr;
    int number = 0;
    size_t before = errors.size();
    auto complain = [&](int line, const std::string& what) { errors.push_back(file + ":" + std::to_string(line) + ": " + what); };
    for (auto line : Split(text, '\n')) {
        ++number;
        line = Trim(line);
        if (line.empty() || line[0] == '#') continue;
        auto words = Words_Of(line);
        auto rest = Trim(line.substr(words[0].size()));
        try {
            if (line[0] == '[') {
                section = &Read_Section(score, line);
            } else if (words[0] == "voice") {
                score.voices.push_back(Read_Voice(words));
            } else if (words[0] == "figure") {
                if (words.size() < 3) throw Recipe_Error("a figure is: figure name, then a bar");
                score.figures[words[1]] = Score_Bar(words.begin() + 2, words.end());
            } else if (!section) {
                Read_Setting(score, words, rest);
            } else {
                bool known = words[0] == "chords";
                for (auto& voice : score.voices) known |= voice.name == words[0];
                if (!known) throw Recipe_Error("no voice '" + words[0] + "'");
                section->lines[words[0]] = Read_Bars(number, rest);
            }
        } catch (const Recipe_Error& error) {
            complain(number, error.what());
        }
    }
    if (score.title.empty()) complain(1, "a score needs a title, the name that the game plays");
    if (!score.tempo) complain(1, "a score needs a tempo");
    if (score.form.empty()) complain(1, "a score needs a form, the order of its sections");
    for (auto& name : score.form)
        if (!score.sections.count(name)) complain(1, "form names section '" + name + "', which isn't there");
        else if (!score.sections[name].lines.count("chords")) complain(1, "section [" + name + "] has no chords");
    if (errors.size() > before) return score;
    try {
        int length = 0;
        if (Write_Notes(score, length).empty()) complain(1, "nobody plays in this score");
    } catch (const Score_Error& error) {
        complain(error.line, error.what());
    }
    return score;
}
