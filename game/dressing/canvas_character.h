#pragma once
#include "game/core/singleton.h"

class UI_Select_Character;

/// The boutique, where the player makes people and dresses them: decides which of its screens comes first.
class Canvas_Character : public Singleton<Canvas_Character>
{
public:
    void First_Frame() override;
    void Destroy() override;

    /// The first open slot with nobody in it; -1 when there is none.
    static int Current_Character_SLot();
    static UI_Select_Character& Get_UI_Select_Character();
};
