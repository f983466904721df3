#pragma once
#include "tools/bake/sound/notes.h"

#include <map>

struct Score_Voice
{
    std::string name;
    int program = 0; ///< General MIDI from 0; for drums the key
    int volume = 0;  ///< 0-127; for drums the strength in percent
    int pan = 64, centre = 0;
    bool drum = false;
};

using Score_Bar = std::vector<std::string>;

struct Score_Line
{
    int number = 0; ///< in the file
    std::vector<Score_Bar> bars;
};

struct Score_Section
{
    double strength = 1;
    std::map<std::string, Score_Line> lines; ///< of each voice, and "chords"
};

/// A piece of music as a file of scores/ describes it.
struct Score
{
    std::string title;
    double tempo = 0, swing = .5;
    int beats = 4; ///< a bar
    std::vector<std::string> form;
    std::vector<Score_Voice> voices;
    std::map<std::string, Score_Bar> figures;
    std::map<std::string, Score_Section> sections;
};

/// Times are beats from the start.
struct Score_Note
{
    int voice;
    double start, length;
    int key;
    double force;
    bool is_short;
};

struct Stereo
{
    Samples left, right;
};

struct Score_Error : Recipe_Error
{
    int line;
    Score_Error(int line, const std::string& text) : Recipe_Error(text), line(line) {}
};

/// What is wrong, in the notes too, goes to `errors` as "file:line: reason".
Score Read_Score(std::string_view text, const std::string& file, std::vector<std::string>& errors);
/// All notes of the piece, and its length in beats. Throws Score_Error.
std::vector<Score_Note> Write_Notes(const Score& score, int& length);
/// One round of the loop, at its final loudness. The echo of the end already rings in the beginning.
Stereo Render_Score(const Score& score, const std::string& sound_font);
