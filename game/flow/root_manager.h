#pragma once
#include "engine/content/fields.h"
#include "engine/time/routine.h"
#include "game/core/singleton.h"

#include <functional>

/// Decides at the start whether what is stored fits this version of the app or must be completed first, and greets a new
/// day.
class RootManager : public Singleton<RootManager>
{
public:
    void Create() override;

    /// All that the game needs to show the town is in place.
    bool Is_Installed() const { return m_Is_Installed; }
    /// Long enough since the start, and not yet twice today.
    bool Check_Is_Can_Show_Rate() const;

    bool is_Change_Scenes_When_Click_Elevator = false; ///< the next room is looked at where its elevator is

private:
    Routine Install();
    void Install_New_Version();
    void Check_New_Day();

    int64_t m_Time_Start_Open_App = 0;
    bool m_Is_Installed = false;
};
