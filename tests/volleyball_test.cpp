#include "game/props/beach/volleyball/volleyball_game_controller.h"

#include <gtest/gtest.h>

/// A court from -4 to 4 with the net in its middle.
TEST(Volleyball, WhereTheBallFallsSaysWhosePointItIs)
{
    Node& node = Node::New("court");
    auto& game = node.Add<Volleyball_Game_Controller>();
    game.m_Pos_Bottom_Left_Court = {node, {-4, -1}};
    game.m_Pos_Top_Right_Court = {node, {4, 0}};
    game.m_Court_Line_Point_1 = {node, {0, -0.5f}};
    struct Fall
    {
        Vec2 place;
        const char* winner;
    };
    for (auto& fall : {Fall{{-2, -0.5f}, "right"}, Fall{{2, -0.5f}, "left"}, Fall{{5, -0.5f}, "right"}, Fall{{-5, -0.5f}, "left"},
                       Fall{{2, 1}, "right"}, Fall{{-2, -2}, "left"}}) {
        game.Reset_Button();
        game.Update_Score(fall.place);
        std::string winner = game.Get_Score_Team_Left() == 1 ? "left" : "right";
        EXPECT_EQ(winner, fall.winner) << "at " << fall.place.x << ',' << fall.place.y;
        EXPECT_EQ(game.Get_Score_Team_Left() + game.Get_Score_Team_Right(), 1);
    }
    node.Destroy();
}
