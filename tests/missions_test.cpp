#include "engine/content/library.h"
#include "game/flow/app.h"
#include "game/missions/timer_manager.h"
#include "saved_fixture.h"

class Missions : public Saved_Test
{
protected:
    static constexpr Model_Key_Object Anna{900000001, 1, 0}, Ben{900000001, 2, 0};

    void SetUp() override
    {
        Saved_Test::SetUp();
        Content::Open(App::Default_Baked());
        for (int house = 0; house < int(Type_House::Total); house++) Default_Layouts::Set(Type_House(house), {});
        auto room = Json::parse(R"({"floors":[{"key":"0_0_0"}],"objects":[], "on_floor":[
            {"kind":"Character_Default","at":[1,-3],"variant":1}, {"kind":"Character_Default","at":[2,-3],"variant":2},
            {"kind":"Room_Normal_F1_Donut","at":[3,-3]}, {"kind":"Room_Normal_F1_Toy_Spade","at":[4,-3]}]})");
        Default_Layouts::Set(Type_House::House_Normal_Floor_1, Default_Layouts::Read(room, Content::Kinds()));
        Launch();
    }
    void Launch()
    {
        Frame_Loop::Reset();
        Start_Game();
        Node::New("missions").Add<Timer_Manager>().Start_Of_Play();
    }
    void Launch_At(int day, int hour)
    {
        Set_Wall_Seconds(Wall_From_Date(2026, 3, day, hour));
        Launch();
    }
    static std::vector<int> Today() { return Data_Global_Manager::Instance->Get_Data_All_Missions(Type_Main_Mission::Mission_Daily); }
    /// Gives a wish what it asks for. True when somebody was happy.
    static bool Fulfil(int slot)
    {
        auto drawn = Data_Global_Manager::Instance->Get_Info_Mission(Type_Mission(Today().at(size_t(slot))));
        auto &who = *drawn->m_Model_Key_Character, &what = *drawn->m_Model_Key_Obj_Target;
        return Timer_Manager::Instance->Check_Complete_Mission(who, what, false) || Timer_Manager::Instance->Check_Complete_Mission(who, what, true);
    }
};

TEST_F(Missions, EachComesAtItsTimeAndStaysHalfADay)
{
    auto count = [](int seconds) { return std::ranges::count(Timer_Manager::Get_Data_Mission_Ready(seconds), true); };
    EXPECT_EQ(count(299), 1);
    EXPECT_EQ(count(300), 2);
    EXPECT_EQ(count(4800), 5);
    EXPECT_EQ(count(43200), 4);
    EXPECT_EQ(count(48000), 0);
}

TEST_F(Missions, TwoPeopleWishForWhatIsThereAndAreHappyOnce)
{
    ASSERT_EQ(Today().size(), 2u); // the other wishes lack their things, or somebody to have them
    EXPECT_NE(Timer_Manager::Instance->Get_Data_Info_Mission_Character(Anna) != nullptr, Timer_Manager::Instance->Get_Data_Info_Mission_Character(Ben) != nullptr);
    EXPECT_FALSE(Fulfil(1)); // nobody knows of it yet
    EXPECT_TRUE(Fulfil(0));
    EXPECT_FALSE(Fulfil(0));
    Data_Global_Manager::Instance->Save_Data();
    Launch_At(1, 10);
    EXPECT_FALSE(Fulfil(0));
    EXPECT_TRUE(Fulfil(1));
}

TEST_F(Missions, EveryDayHasNewOnesAndAClockThatGoesBackEndsNoDay)
{
    EXPECT_TRUE(Fulfil(0));
    Data_Global_Manager::Instance->Save_Data();
    Launch_At(1, 7);
    EXPECT_FALSE(Fulfil(0));
    Launch_At(2, 8);
    EXPECT_EQ(Today().size(), 2u);
    EXPECT_TRUE(Fulfil(0));
}
