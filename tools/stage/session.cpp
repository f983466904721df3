#include "tools/stage/session.h"

#include "engine/device/screen_shape.h"
#include "engine/json/json.h"
#include "engine/time/clock.h"
#include "game/saved/data_saved.h"
#include "game/stand_ins/local_services.h"

Session::Session(std::filesystem::path save, std::filesystem::path pictures) : m_Save(std::move(save)), m_Pictures(std::move(pictures))
{
    Set_Wall_Seconds(Wall_From_Date(2026, 3, 1, 9, 30));
    Seed_Random(1);
}

App& Session::Running()
{
    if (!m_App) throw Script_Failure("the game isn't running: say `start` first");
    return *m_App;
}

Player& Session::Hand()
{
    Running();
    if (m_Is_Paused) throw Script_Failure("the game is paused: say `resume` first");
    return *m_Player;
}

static Json Read_Knob(const std::string& name, const std::string& text) { return {{name, Json::parse_or(text, text)}}; }

void Session::Open()
{
    if (m_App) throw Script_Failure("the game is running already");
    m_App = std::make_unique<App>(
        App::Settings{.baked = App::Default_Baked(), .save = m_Save, .size = m_Size, .is_seen = false, .is_heard = false});
    Tell_Of_Hole();
    for (auto& [knob, value] : m_Services) Local_Services::Instance->m_Board.Change(Read_Knob(knob, value));
    m_Told = m_Printed = 0;
    m_Player = std::make_unique<Player>(*m_App);
    DataSaved::Set_Is_Show_Rate_App(false); // a script isn't asked how it likes the game
}

void Session::Start()
{
    if (!m_App) Open();
    else if (m_Is_Started) throw Script_Failure("the game is running already");
    DataSaved::Set_Status_Tutorial(Type_Tutorials::Tut_Start_Game, 0); // it knows the town
    Hand().Start();
    m_Is_Started = true;
}

void Session::Quit()
{
    Running();
    m_Player.reset();
    m_App.reset();
    m_Is_Started = m_Is_Paused = false;
}

void Session::Pause(bool is_paused) { Running().Pause(m_Is_Paused = is_paused); }

void Session::Wait(float seconds)
{
    Running();
    if (m_Is_Paused) Set_Wall_Seconds(Wall_Seconds() + std::lround(seconds));
    else m_Player->Wait(seconds);
}

void Session::Resize(Vec2 size, float hole)
{
    m_Size = size;
    m_Hole = hole;
    if (!m_App) return;
    Tell_Of_Hole();
    m_App->Resize(size);
    if (!m_Is_Paused) m_Player->Wait(0.05f);
}

void Session::Tell_Of_Hole() const { Set_Safe_Area(m_Hole > 0 ? Rect{{m_Hole, 0}, m_Size} : Rect{}); }

void Session::Change_Service(const std::string& knob, const std::string& value)
{
    const Json change = Read_Knob(knob, value);
    Knobs().Change(change); // tells what it doesn't know
    m_Services[knob] = value;
    if (m_App) Local_Services::Instance->m_Board.Change(change);
}
