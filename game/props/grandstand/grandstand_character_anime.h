#pragma once
#include "engine/time/routine.h"
#include "game/objects/object_companion.h"

/// Rows of seats whose people cheer for one team.
class Grandstand_Character_Anime : public Object_Companion
{
public:
    void Play_Anim(bool is_happy); ///< their team has won a point, or lost one
    void Disable() override { m_Cheering.Stop(); }

private:
    Routine Cheer(bool is_happy);
    void All_Play(Type_Anim_Character anim) const;
    Routine_Handle m_Cheering;
};
