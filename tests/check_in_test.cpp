#include "game/phone/check_in.h"
#include "saved_fixture.h"

class Check_In_Days : public Saved_Test
{
protected:
    void SetUp() override
    {
        Saved_Test::SetUp();
        Start_Game();
    }
    static void Play_On(int day)
    {
        Set_Wall_Seconds(Wall_From_Date(2026, 3, day, 8));
        Check_In::Check_Total_Days_Check_In();
    }
    static int Ready() // how many days could be taken
    {
        int count = 0;
        for (int day = 1; day <= Check_In::Days; ++day) count += Check_In::Get_Is_Claimable(day);
        return count;
    }
};

TEST_F(Check_In_Days, EachDayOfPlayBringsOnePresentAndItWaits)
{
    Play_On(1);
    Play_On(1);
    EXPECT_EQ(Ready(), 1);
    Play_On(2);
    Play_On(5); // days without play don't count
    EXPECT_EQ(Ready(), 3);
    Check_In::Set_Claimed(2);
    EXPECT_EQ(Ready(), 2);
    EXPECT_EQ(Check_In::Get_First_Claimable(), 1);
}

TEST_F(Check_In_Days, AClockThatIsMovedBackAndForthGivesNothingTwice)
{
    Play_On(10);
    Play_On(11);
    for (int i = 0; i < 3; ++i) {
        Play_On(9);
        Play_On(11);
    }
    EXPECT_EQ(Ready(), 2);
    Play_On(30);
    Play_On(12); // it was wrong: the next day counts again
    EXPECT_EQ(Ready(), 3);
    Play_On(13);
    EXPECT_EQ(Ready(), 4);
}

TEST_F(Check_In_Days, CountAfterThirtyTwoBitsOfSecondsAreFull)
{
    auto play_on = [](int day) {
        Set_Wall_Seconds(Wall_From_Date(2038, 1, day, 8));
        Check_In::Check_Total_Days_Check_In();
    };
    for (int day : {18, 19, 20, 20, 21}) play_on(day);
    EXPECT_EQ(Ready(), 4);
}
