#pragma once
#include "tools/stage/player.h"

/// The game that a script plays, with its world, its screen and its services, which stay as they are after a restart.
class Session
{
public:
    Session(std::filesystem::path save, std::filesystem::path pictures);

    void Open();  ///< the first screen
    void Start(); ///< and on to the town map
    void Quit();
    void Pause(bool is_paused);
    void Wait(float seconds);
    void Resize(Vec2 size, float hole); ///< so many pixels at the left aren't seen
    void Tell_Of_Hole() const; ///< the window knows of none, and says so when it opens
    void Change_Service(const std::string& knob, const std::string& value); ///< game/stand_ins/knobs.h

    App& Running();
    Player& Hand();

    const std::filesystem::path m_Save, m_Pictures;
    size_t m_Told = 0, m_Printed = 0; ///< lines of the services' journal that `expect told` and `journal` have read

private:
    Vec2 m_Size{1920, 1080};
    float m_Hole = 0;
    std::map<std::string, std::string> m_Services{{"ends_after", "60"}, {"consent_answer", "Accept_All"}};
    std::unique_ptr<App> m_App;
    std::unique_ptr<Player> m_Player;
    bool m_Is_Started = false, m_Is_Paused = false;
};
