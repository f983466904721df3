#include "engine/content/library.h"
#include "engine/scene/frame_loop.h"
#include "game/flow/app.h"
#include "game/screens/screen_builder.h"
#include "game/screens/ui_notice.h"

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
