#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// What recipes of effects and scores of music have in common.

constexpr int Sound_Rate = 44100;
using Samples = std::vector<double>;

/// A line of a recipe or score that can't be understood.
struct Recipe_Error : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// "C#5" as a MIDI key; -1 when it is no note.
int Note_Key(std::string_view note);
double To_Number(std::string_view word);
/// The numbers of "0.25/-12", exactly `count` of them.
std::vector<double> To_Numbers(std::string_view words, size_t count);
std::vector<std::string> Words_Of(std::string_view line);

/// The same random numbers on every machine.
class Dice
{
public:
    explicit Dice(std::string_view name);
    double Roll()
    {
        m_State = m_State * 1664525 + 1013904223;
        return m_State / 4294967296.0;
    }

private:
    uint32_t m_State;
};
