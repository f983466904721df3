#include "game/core/place_types.h"
#include "game/hidden_coins/coin_draw.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/objects/objects_in_room.h"
#include "objects_room.h"
#include "saved_fixture.h"

TEST(Coin_Draw, EachHalfDayOnce)
{
    auto at = [](int day, int hour) { return Wall_From_Date(2026, 3, day, hour); };
    struct
    {
        int64_t last, now;
        bool due;
    } cases[] = {
        {-1, at(1, 9), true},        {at(1, 9), at(1, 11), false}, {at(1, 9), at(1, 14), true},  {at(1, 14), at(1, 18), false},
        {at(1, 14), at(2, 9), true}, {at(2, 9), at(1, 14), false}, {at(20, 9), at(1, 14), true}, // the clock was weeks ahead
    };
    for (auto& one : cases) EXPECT_EQ(Coin_Draw::Is_Due(one.last, one.now), one.due) << one.last << " " << one.now;
}

TEST(Coin_Draw, TakesWhatIsLeftAndNothingTwice)
{
    std::vector<std::string> all{"1", "2", "", "3", "4", "5"};
    auto drawn = Coin_Draw::Get_Random_Unique_Items(all, {"4", "5"}, 10);
    std::ranges::sort(drawn);
    EXPECT_EQ(drawn, (std::vector<std::string>{"1", "2", "3"}));
    EXPECT_EQ(Coin_Draw::Get_Random_Unique_Items(all, {}, 2).size(), 2u);
    EXPECT_TRUE(Coin_Draw::Get_Random_Unique_Items({}, {}, 10).empty());
}

TEST(Coin_Draw, KeysThatDontReadBackHideNothing)
{
    Model_Key_Object key{11008, 7, 12};
    EXPECT_EQ(Coin_Draw::Convert_Model_Key_To_String(key), "11008007012");
    EXPECT_EQ(Coin_Draw::Convert_String_To_Model_Key("11008007012"), key);
    EXPECT_EQ(Coin_Draw::Convert_Model_Key_To_String({11008, 0, -1}), "");
    Model_Key_Object of_another_place{18043, 0, 1000};
    EXPECT_EQ(Coin_Draw::Convert_String_To_Model_Key(Coin_Draw::Convert_Model_Key_To_String(of_another_place)), of_another_place);
    EXPECT_FALSE(Coin_Draw::Convert_String_To_Model_Key("11008"));
}

struct Hidden_Coins : Objects_Room
{
    Log_Level m_Log_Level = std::exchange(g_Log_Level, Log_Level::Off);
    Hidden_Coins() { Set_Wall_Seconds(Wall_From_Date(2026, 3, 1, 9)); }
    ~Hidden_Coins() override
    {
        g_Log_Level = m_Log_Level;
        Use_Real_Wall_Clock();
    }
    void Start()
    {
        Node::New("root").Add<RootGlobal>();
        Node::New("global").Add<Data_Global_Manager>();
    }
    void Enter()
    {
        Node::New("coins").Add<Coin_Spawner>().m_Type_House = Type_House::Build_House_1;
        Open({Table, Gate});
        Run(6); // all things are in
    }
    static int Balance() { return Data_Global_Manager::Instance->Get_Coin_Amount(); }
    static void Touch(const Model_Key_Object& key) { Coin_Spawner::Instance->Check_Coin_In_Object(key, {}); }
};

TEST_F(Hidden_Coins, AThingPaysOnceUntilTheNextDrawAlsoAfterARestart)
{
    Start();
    Remember(Table, {0, -3});
    Remember(Cup, {0, -2}, Table);
    Remember(Gate, {5, -3});
    Enter();
    Touch(Table); // furniture hides none
    EXPECT_EQ(Balance(), 0);
    Touch(Cup);
    Touch(Cup);
    EXPECT_EQ(Balance(), 5);
    Touch(Gate);
    EXPECT_EQ(Balance(), 10);

    Close();
    Frame_Loop::Reset(); // stored about a second later; the room's end does it, too
    Start();
    Enter();
    Touch(Cup);
    Touch(Gate);
    EXPECT_EQ(Balance(), 10);

    // A day later others would be drawn, but there are none; the day after that the same ones again.
    for (int day = 2; day <= 3; ++day) {
        Close();
        Set_Wall_Seconds(Wall_From_Date(2026, 3, day, 9));
        Enter();
        Touch(Cup);
        EXPECT_EQ(Balance(), day == 2 ? 10 : 15);
    }
}

TEST_F(Hidden_Coins, WhatAWallHidesHidesNone)
{
    Start();
    Remember(Table, {0, -3});
    Remember(Cup, {0, -2}, Table);
    Remember(Gate, {5, -3});
    Node& wall = Node::New("wall");
    auto& door = wall.Add<Component>();
    Node::New("coins").Add<Coin_Spawner>().m_Type_House = Type_House::Build_House_1;
    RootGlobal::Instance->m_Live_Data_Load_Done.Listen(door, [](bool) { Objects_In_Room::Find(Table)->Get_Wrapper()->Set_Active(false); });
    Open({Table, Gate});
    Run(6);
    EXPECT_EQ(Coin_Spawner::Instance->Get_All_Hiding(), std::vector{Gate});
}

TEST_F(Hidden_Coins, WhatWasAchievedPaysOnceForEachThing)
{
    Start();
    Enter();
    for (int i = 0; i < 2; ++i) Coin_Spawner::Instance->Collect_Coin_On_Finish_Action_First_Time({}, Cup);
    Coin_Spawner::Instance->Collect_Coin_On_Finish_Action_First_Time({}, Second_Cup);
    EXPECT_EQ(Balance(), 10);
    for (int i = 0; i < 2; ++i) Coin_Spawner::Instance->Collect_Coin_On_Finish_Action({});
    EXPECT_EQ(Balance(), 20);
}
