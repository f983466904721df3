#include "game/props/school/games/school_football.h"
#include "game/props/school/gymnasium_theme.h"

#include <gtest/gtest.h>

/// A pitch from -5 to 5 whose milestones are a unit apart.
TEST(School_Games, NearTheGoalMoreShotsGoIn)
{
    Node& node = Node::New("pitch");
    auto& pitch = node.Add<School_Football_Game_Controller>();
    Mark* left[] = {&pitch.m_Milestone_1, &pitch.m_Milestone_2, &pitch.m_Milestone_3, &pitch.m_Milestone_4, &pitch.m_Milestone_5};
    Mark* right[] = {&pitch.m_Milestone_1_, &pitch.m_Milestone_2_, &pitch.m_Milestone_3_, &pitch.m_Milestone_4_, &pitch.m_Milestone_5_};
    for (int i = 0; i < 5; ++i) {
        *left[i] = {node, {float(i) - 5, 0}};
        *right[i] = {node, {5 - float(i), 0}};
    }
    pitch.m_Left_Danger_Zone_Center = {node, {-3.5f, 0}};
    pitch.m_Right_Danger_Zone_Center = {node, {3.5f, 0}};
    pitch.m_Left_Danger_Zone_Radius = pitch.m_Right_Danger_Zone_Radius = 0.3f;

    using enum Type_Direction;
    struct Shot
    {
        Type_Direction way;
        Vec2 from;
        int rate;
    };
    for (auto& shot : {Shot{Left, {0, 0}, 1},
                       {Left, {-1.5f, 0}, 2},
                       {Left, {-2.5f, 0}, 3},
                       {Right, {2.5f, 0}, 4},
                       {Left, {-3.9f, 0}, 8},
                       {Left, {-3.5f, 0}, 9},
                       {Left, {-3.5f, 0.3f}, 8},
                       {Right, {3.5f, 0.1f}, 9},
                       {Left, {-4.5f, 0}, 0},
                       {Right, {4.5f, 0}, 0},
                       {Left, {-6, 0}, 8},
                       {Right, {-2, 0}, 1}})
        EXPECT_EQ(pitch.Get_Goal_Rate(shot.way, shot.from), shot.rate) << Name_Of(shot.way) << " from " << shot.from.x;
    node.Destroy();
}

TEST(School_Games, AShotThatCantScoreStaysOutOfTheGoal)
{
    Node& node = Node::New("pitch");
    auto& pitch = node.Add<School_Football_Game_Controller>();
    pitch.m_Milestone_1 = {node, {-12, 0}};
    pitch.m_Left_Goal_Transfrom = {node, {-10, 0}};
    pitch.m_Right_Goal_Transfrom = {node, {10, 0}};
    for (float x : {0.f, 4.f, 7.f, 9.5f})
        for (int shot = 0; shot < 20; ++shot) {
            EXPECT_LE(pitch.Get_Destination(Type_Direction::Right, {x, 0}, false).x, 10) << "from " << x;
            EXPECT_GE(pitch.Get_Destination(Type_Direction::Left, {-x, 0}, false).x, -10) << "from " << -x;
        }
    node.Destroy();
}

TEST(School_Games, TwoTeamsNeverShowTheSameColours)
{
    struct Step
    {
        int theme, by, other, count, next;
    };
    for (auto& [theme, by, other, count, next] :
         {Step{3, 1, 0, 4, 1}, {0, -1, 2, 3, 1}, {0, 1, 2, 4, 1}, {1, -1, 0, 4, 3}, {0, 1, 1, 2, 0}})
        EXPECT_EQ(Gymnasium_Theme_Controller::Get_Theme_After(theme, by, other, count), next)
            << theme << " by " << by << " beside " << other;
}
