#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/time/clock.h"
#include "game/core/my_utils.h"
#include "game/core/place_types.h"
#include "game/saved/data_manager.h"
#include "game/saved/house_maps.h"
#include "game/screens/base_ui.h"
#include "game/screens/global_canvas.h"
#include "tools/stage/commands.h"
#include "tools/stage/last_end.h"

#include <iostream>
#include <unistd.h>

static void Clock(Session&, const Words& w)
{
    int year, month, day, hour, minute;
    bool is_read = std::sscanf((w[1] + " " + w[2]).c_str(), "%d-%d-%d %d:%d", &year, &month, &day, &hour, &minute) == 5;
    if (!is_read || month < 1 || month > 12 || day < 1 || day > 31 || hour < 0 || hour > 23 || minute < 0 || minute > 59)
        throw Bad_Line("a clock reads 2026-03-01 09:30");
    Set_Wall_Seconds(Wall_From_Date(year, month, day, hour, minute));
}

static void Size(Session& session, const Words& w)
{
    auto parts = Split(w[1], 'x');
    constexpr int largest = 8192;
    if (parts.size() != 2) throw Bad_Line("a size reads 2400x1080");
    int width = To_Whole_Number(std::string(parts[0])), height = To_Whole_Number(std::string(parts[1]));
    if (std::min(width, height) < 1 || std::max(width, height) > largest) throw Bad_Line("no screen has that size");
    session.Resize({float(width), float(height)}, float(To_Whole_Number(w[2])));
}

static void Screen(Session& session, const Words& w)
{
    session.Hand();
    Node* screen = Global_Canvas::Instance->Find_Screen(w[1]);
    auto* board = screen ? screen->Get_Component<Base_UI>() : nullptr;
    if (!board) throw Script_Failure("no screen is called " + w[1]);
    board->Open_UI();
    session.Wait(1); // until it has come down
}

static void Wait_Until(Session& session, const Words& w)
{
    Words expectation{"expect"};
    expectation.insert(expectation.end(), w.begin() + 3, w.end());
    constexpr float step = 0.1f;
    for (float left = To_Number(w[1]);; left -= step) try {
            return Run_Line(session, expectation);
        } catch (const Script_Failure&) {
            if (left <= 0) throw;
            session.Hand().Wait(step);
        }
}

static void Picture(Session& session, const Words& w)
{
    App& app = session.Running();
    std::filesystem::create_directories(session.m_Pictures);
    app.Save_Picture((session.m_Pictures / w[1]).string());
    session.Tell_Of_Hole();
}

static void Quit(Session& session, const Words&)
{
    session.Running();
    Remember_Last_End(session.m_Save);
    session.Quit();
}

static void Kill(Session& session, const Words&)
{
    Remember_Last_End(session.m_Save);
    std::cout.flush();
    _exit(0);
}

static void Saves(Session&, const Words&)
{
    House_Maps::s_On_Saved = [](Type_House house) { std::cout << "saved " << Name_Of(house) << std::endl; };
}

const std::vector<Command> Game_Commands = {
    {"clock 2026-03-01 09:30", "the wall clock at the start; it runs with game time", Clock},
    {"seed 7", "random numbers", [](auto&, auto& w) { Seed_Random(uint64_t(To_Whole_Number(w[1]))); }},
    {"size 2400x1080 [0]", "the screen, and how many pixels at its left a camera hole takes", Size},
    {"open", "show the first screen only; a tap on Play shows the first visit", [](auto& session, auto&) { session.Open(); }},
    {"start", "from the first screen until the town map can be used", [](auto& session, auto&) { session.Start(); }},
    {"enter House_Normal_Floor_1", "go to a place as a player does", [](auto& session, auto& w) { session.Hand().Enter(w[1]); }},
    {"go_to_town", "close whatever is open, as a player would",
     [](auto& session, auto&) {
    session.Hand().Find_Way_To_Town();
    if (int errors = Log_Error_Count()) throw Script_Failure("failures were logged: " + To_Text(errors));
}},
    {"wait 1.5", "let game time pass", [](auto& session, auto& w) { session.Wait(To_Number(w[1])); }},
    {"wait 20 until ...", "no longer than until something is so that `expect` could ask for: wait 20 until alive 80_0_0", Wait_Until},
    {"screen UI_Recipe", "open that screen as it is without a person or thing to show", Screen},
    {"picture room.png", "save what is seen", Picture},
    {"pause", "as when the phone is put away", [](auto& session, auto&) { session.Pause(true); }},
    {"resume", "", [](auto& session, auto&) { session.Pause(false); }},
    {"quit", "", Quit},
    {"kill", "end the game at once; what follows in the script is the next one", Kill},
    {"saves", "from here on print \"saved HOUSE\" after each commit of a room", Saves},
};
