#pragma once
#include "game/props/grandstand/scored_game.h"

/// A ball that is shot at a goal: the football pitch of the school yard, or the basketball court of the gymnasium.
class School_Ball_Game : public Scored_Game
{
public:
    static School_Ball_Game* Get() { return dynamic_cast<School_Ball_Game*>(Scored_Game::Instance.Get()); } ///< in the room that is open

    Kind m_Kind_Ball{}; ///< what is played with

    CONTENT_FIELDS(Scored_Game, m_Kind_Ball)

    virtual bool Is_Inside(Vec2 point) const = 0; ///< whoever stands there can shoot

protected:
    /// Whose goal or hoop is on the right plays for the left score.
    void Update_Score(Type_Direction shot, int points);
};
