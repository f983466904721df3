#pragma once
#include "game/props/grandstand/scored_game.h"

/// A ball that is shot at a goal: the football pitch of the school yard, or the basketball court of the gymnasium.
class School_Ball_Game : public Scored_Game
{
protected:
    /// Whose goal or hoop is on the right plays for the left score.
    void Update_Score(Type_Direction shot, int points);
};
