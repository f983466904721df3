#include "game/props/school/games/school_ball_game.h"

#include "game/sound/sound_manager.h"

void School_Ball_Game::Update_Score(Type_Direction shot, int points)
{
    Add_Points(shot == Type_Direction::Right, points);
    Play_Sound("School_Scored");
}
