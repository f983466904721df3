#pragma once
#include "engine/shape/polygon.h"
#include "game/characters/actions/school_ball_controller.h"
#include "game/props/school/games/school_ball_game.h"

class Outline;

/// The court of the gymnasium: two points from near the hoop, three from anywhere else.
class School_Basketball_Game_Controller : public School_Ball_Game
{
public:
    Ref<Outline> m_Court_Collider, m_Left_Area_Collider, m_Right_Area_Collider;
    int m_2_Point_Area_Goal_Rate = 75, m_3_Point_Area_Goal_Rate = 50; ///< of 101 shots
    Mark m_Left_Goal_Pos, m_Right_Goal_Pos;
    std::vector<Mark> m_Left_Miss_Goal_Pos, m_Right_Miss_Goal_Pos; ///< on the rim
    std::vector<Mark> m_Left_Ball_Drop_Pos, m_Right_Ball_Drop_Pos; ///< on the floor: below the hoop, then where missed shots end

    CONTENT_FIELDS(School_Ball_Game, m_Court_Collider, m_Left_Area_Collider, m_Right_Area_Collider, m_2_Point_Area_Goal_Rate,
                   m_3_Point_Area_Goal_Rate, m_Left_Goal_Pos, m_Right_Goal_Pos, m_Left_Miss_Goal_Pos, m_Right_Miss_Goal_Pos,
                   m_Left_Ball_Drop_Pos, m_Right_Ball_Drop_Pos)

    bool Is_Inside(Vec2 point) const; ///< the court
    int Calculate_Goal_Score(Vec2 shooter, Type_Direction direction) const;
    bool Check_Is_Goal(int points) const;
    Vec2 Get_Destination(Type_Direction direction, bool is_goal) const;
    Vec2 Get_Drop_Pos(Type_Direction direction, bool is_goal) const;
    void Score(Type_Direction direction, int points) { Update_Score(direction, points); }
};

class School_Basketball_Ball_Controller : public School_Ball_Controller
{
public:
    bool Get_Is_In_Game(Vec2 player) const override;
    void Shoot_Ball(Type_Direction direction, Vec2 player) override;

private:
    void Throw_At_Hoop(School_Basketball_Game_Controller& game, Type_Direction direction, Vec2 player);
};
