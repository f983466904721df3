#include "engine/content/library.h"
#include "engine/loop/frame_loop.h"
#include "game/screens/animated_button.h"
#include "game/screens/button_flick_anim.h"
#include "game/screens/coin_effect.h"
#include "game/screens/screen_builder.h"
#include "game/screens/ui_notice.h"
#include "game/start/app.h"

#include <gtest/gtest.h>

struct Screens : testing::Test
{
    Screens() { Content::Open(App::Default_Baked()); }
    ~Screens() override { Frame_Loop::Reset(); }
    static void Run(float seconds)
    {
        for (; seconds > 0; seconds -= 0.02f) Frame_Loop::Step(0.02f);
    }
};

TEST_F(Screens, TheNumberRisesWithEveryCoinThatArrives)
{
    auto& effect = Node::New("coins").Add<CoinEffect>();
    auto& number = Node::New("number", nullptr, {5, 3}).Add<World_Text>();
    effect.coinUIText = number;
    std::vector<std::string> shown;
    int told = 0;
    effect.AddCoins({}, 100, 137, [&] { ++told; });
    for (int i = 0; i < 60; ++i) {
        Run(0.02f);
        if (shown.empty() || shown.back() != number.Get_Text()) shown.push_back(number.Get_Text());
    }
    EXPECT_EQ(shown.front(), "100");
    EXPECT_EQ(shown.back(), "137");
    EXPECT_GT(shown.size(), 4u);
    EXPECT_EQ(told, 1);
    EXPECT_TRUE(effect.Get_Node().Children().empty());
    effect.AddCoins({}, 137, 137, [&] { ++told; }); // one coin, for the eye
    Run(1.2f);
    EXPECT_EQ(told, 2);
}

TEST_F(Screens, OneNoticeAtATimeAndItGoesByItself)
{
    auto& notice = Build_Screen<UI_Notice>("notice", Node::Persistent_Root(), 0);
    int told = 0;
    notice.Play_Anim_Not_Enough_Coin();
    Run(0.5f);
    notice.Play_Anim_Receive_Reward(nullptr, 5, [&] { ++told; });
    Run(0.5f);
    EXPECT_FALSE(notice.m_Anim_Not_Enough_Coin->Is_Active());
    EXPECT_TRUE(notice.m_Anim_Receive_Reward->Is_Active());
    EXPECT_EQ(notice.m_Value_Receive_Reward->Get_Text(), "+ 5");
    EXPECT_EQ(told, 0);
    Run(2);
    EXPECT_FALSE(notice.m_Anim_Receive_Reward->Is_Active());
    EXPECT_EQ(told, 1);
}

TEST_F(Screens, AButtonThatPulsesIsNeverSmallerThanItsNeighbours)
{
    Node& button = Node::New("button");
    button.Add<ButtonFlickAnim>();
    button.Add<AnimatedButton>();
    Run(0.34f); // it has popped up
    float smallest = 2, largest = 0;
    for (int i = 0; i < 100; ++i) {
        Run(0.02f);
        smallest = std::min(smallest, button.Local_Scale().x);
        largest = std::max(largest, button.Local_Scale().x);
    }
    EXPECT_GT(smallest, 0.99f);
    EXPECT_GT(largest, 1.05f);
}
