#pragma once
#include "tools/stage/session.h"

#include <span>

using Words = std::vector<std::string>;

/// Something that a script can say.
struct Command
{
    /// How it is written: "drag WHAT to WHAT [in 0.4]". Small words stand as they are. Those in brackets may be left out and
    /// are as written there then; "..." is any number of words.
    std::string_view usage, help;
    void (*run)(Session& session, const Words& words);
};
extern const std::vector<Command> Game_Commands, Finger_Commands, Room_Commands, Memory_Commands, People_Commands, Daily_Commands,
    Service_Commands;

/// A line that isn't understood.
struct Bad_Line : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Of a line that begins with `expect`.
[[noreturn]] void Fail(const Words& expected, const std::string& found);

void Run_Line(Session& session, const Words& line);
void Print_Commands(std::ostream& out);

float To_Number(const std::string& word);
int To_Whole_Number(const std::string& word);
Vec2 To_Place(const std::string& word);
std::string Join(std::span<const std::string> words);
