#pragma once
#include "engine/time/routine.h"
#include "game/objects/object_companion.h"

/// Rows of seats whose people cheer for one team.
class Grandstand_Character_Anime : public Object_Companion
{
public:
    Type_Anim_Character m_Type_Anim_Character_Win = Type_Anim_Character::Excited, m_Type_Anim_Character_Lose = Type_Anim_Character::Angry;
    Type_Anim_Character m_Type_Anim_Character_Cheer_Win = Type_Anim_Character::Cheer_1,
                        m_Type_Anim_Character_Cheer_Lose = Type_Anim_Character::Cheer_2;

    CONTENT_FIELDS(Object_Companion, m_Type_Anim_Character_Win, m_Type_Anim_Character_Lose, m_Type_Anim_Character_Cheer_Win,
                   m_Type_Anim_Character_Cheer_Lose)

    void Play_Anim(bool is_Happy); ///< their team has won a point, or lost one
    void Disable() override { m_Cheering.Stop(); }

private:
    Routine Cheer(bool is_Happy);
    void All_Play(Type_Anim_Character anim) const;
    Routine_Handle m_Cheering;
};
