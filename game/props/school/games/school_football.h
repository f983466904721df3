#pragma once
#include "game/characters/actions/school_ball_controller.h"
#include "game/props/school/games/school_ball_game.h"

/// The pitch of the school yard. From near the goal a shot is more likely to go in; a keeper may push it back.
class School_Football_Game_Controller : public School_Ball_Game
{
public:
    Mark m_Milestone_1, m_Milestone_2, m_Milestone_3, m_Milestone_4, m_Milestone_5;       ///< from the left edge to the middle
    Mark m_Milestone_1_, m_Milestone_2_, m_Milestone_3_, m_Milestone_4_, m_Milestone_5_;  ///< from the right edge
    Mark m_Left_Danger_Zone_Center, m_Right_Danger_Zone_Center, m_Left_Goal_Transfrom, m_Right_Goal_Transfrom;
    float m_Left_Danger_Zone_Radius = 1, m_Right_Danger_Zone_Radius = 1;
    Kind m_Goal_Left{}, m_Goal_Right{};
    std::vector<float> m_Goal_Keeper_Bound{0.7f, 1.1f, 0, 0.9f}; ///< half width and height, and where from the keeper's feet
    float m_Push_Ball_Anim_Delay_Time = 0.1f;

    CONTENT_FIELDS(School_Ball_Game, m_Milestone_1, m_Milestone_2, m_Milestone_3, m_Milestone_4, m_Milestone_5, m_Milestone_1_,
                   m_Milestone_2_, m_Milestone_3_, m_Milestone_4_, m_Milestone_5_, m_Left_Danger_Zone_Center, m_Right_Danger_Zone_Center,
                   m_Left_Goal_Transfrom, m_Right_Goal_Transfrom, m_Left_Danger_Zone_Radius, m_Right_Danger_Zone_Radius, m_Goal_Left,
                   m_Goal_Right, m_Goal_Keeper_Bound, m_Push_Ball_Anim_Delay_Time)

    bool Is_Inside(Vec2 point) const { return point.x > m_Milestone_1.Position().x && point.x < m_Milestone_1_.Position().x; }
    /// Of eleven shots from there so many can score.
    int Get_Goal_Rate(Type_Direction direction, Vec2 ball) const;
    /// Where it flies to: into the goal, or short of it.
    Vec2 Get_Destination(Type_Direction direction, Vec2 ball, bool can_score) const;

    enum class Keeper { Misses, Touches, Pushes_Back };
    Keeper Check_Goal(Type_Direction direction, Vec2 ball) const;
    bool Check_Score(Type_Direction direction, Vec2 ball); ///< it has come down there
};

class School_Football_Ball_Controller : public School_Ball_Controller
{
public:
    bool Get_Is_In_Game(Vec2 player) const override;
    void Shoot_Ball(Type_Direction direction, Vec2 player) override;

private:
    void Check_Keeper(Type_Direction direction);
    void Push_Back(Type_Direction direction);
    bool m_Can_Be_Caught = false;
};
