#pragma once
#include "engine/scene/node.h"
#include "game/saved/data_global_manager.h"
#include "game/sound/sound_manager.h"

/// The ducks on the river. Whoever taps them ten times sees where coins are hidden, until the game ends.
class Cheat_Hint_Coin : public Component
{
public:
    void On_Press()
    {
        Play_Sound("Rubber Duck");
        Data_Global_Manager::Instance->Set_Cheat_Hint_Coin(++m_Count);
    }

private:
    int m_Count = 0;
};
