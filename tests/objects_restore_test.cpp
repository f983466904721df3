#include "objects_room.h"

#include "game/core/place_types.h"
#include "game/objects/object_order.h"
#include "game/objects/objects_in_room.h"

TEST_F(Objects_Room, ThingsComeBackWhereTheyWereInsideWhatHoldsThem)
{
    Remember(Table, {2, -3.5f});
    Remember(Tray, {0.5f, 0.9f}, Table);
    Remember(Cup, {-0.1f, 0.1f}, Tray);
    Open({Table});

    Base_Object* cup = Objects_In_Room::Find(Cup);
    ASSERT_TRUE(cup);
    EXPECT_EQ(cup->m_Price, 3);
    EXPECT_EQ(cup->Get_Obj_Parent(), Objects_In_Room::Find(Tray));
    EXPECT_EQ(cup->Get_Obj_Parent()->Get_Obj_Parent(), Objects_In_Room::Find(Table));
    EXPECT_NEAR(cup->Get_Wrapper()->Position().x, 2.4f, 1e-4f);
    EXPECT_NEAR(cup->Get_Wrapper()->Position().y, -2.5f, 1e-4f);
}

/// The surface of a drawing was raised since, and covers what lies so deep.
TEST_F(Objects_Room, WhatLiesBelowItsSurfaceComesUpToIt)
{
    Remember(Cupboard, {2, -3.5f});
    Remember({5, 2, 0}, {}, Cupboard);
    Remember(Cup, {0.5f, 1.2f}, Model_Key_Object{5, 2, 0});
    Open({Cupboard});

    ASSERT_TRUE(Objects_In_Room::Find(Cup));
    EXPECT_NEAR(Objects_In_Room::Find(Cup)->Get_Wrapper()->Position().y, -1.8f, 1e-4f);
    EXPECT_NEAR(Record(Cup)->m_Posision.y, 1.7f, 1e-4f);
    EXPECT_NEAR(Record(Cup)->m_Posision.x, 0.5f, 1e-4f);
}

/// A room can be furnished anew, also in worlds that players have.
TEST_F(Objects_Room, WhatNobodyCanMoveStandsWhereTheRoomSays)
{
    Remember(Table, {2, -3.5f});
    Remember(Cup, {4, -3.5f});
    Open();
    Node &table = *Spawn_Object(Table, nullptr, {-5, -3.2f})->Get_Wrapper(), &cup = *Spawn_Object(Cup, nullptr, {-5, -3.2f})->Get_Wrapper();
    Run(0.1f);
    EXPECT_EQ(table.Position(), (Vec2{-5, -3.2f}));
    EXPECT_EQ(cup.Position(), (Vec2{4, -3.5f}));
}

TEST_F(Objects_Room, DamagedListsOfWhatSomethingHoldsMultiplyNothing)
{
    Remember(Table, {0, -3});
    Remember(Tray, {0, 1}, Table);
    Remember(Cup, {0, 0.1f}, Tray);
    auto& children = *House_Maps::Get(Type_House::Build_House_1).Find(To_Text(Tray))->m_All_Children;
    children = {"nonsense", "99999_0_0", "2_0_0", "3_0_0", "7_0_0", "4_0_0", "4_0_0", "4_0_1"};
    Open({Table});

    Base_Object* tray = Objects_In_Room::Find(Tray);
    ASSERT_TRUE(tray);
    std::vector<Model_Key_Object> keys;
    for (Base_Object* child : tray->Get_Children()) keys.push_back(child->Get_Key());
    EXPECT_EQ(keys, (std::vector<Model_Key_Object>{Cup, Second_Cup}));
}

TEST_F(Objects_Room, ShelvesRememberWhatStandsOnThem)
{
    Model_Key_Object upper = Cupboard;
    upper.m_Type_Sub_Object = 2;
    Remember(Cupboard, {-4, -3.2f});
    Remember(upper, {}, {});
    Remember(Cup, {0.2f, 1.8f}, upper);
    Open({Cupboard});

    Base_Object* cup = Objects_In_Room::Find(Cup);
    Base_Object* cupboard = Objects_In_Room::Find(Cupboard);
    ASSERT_TRUE(cup && cupboard);
    EXPECT_EQ(cup->Get_Obj_Parent(), cupboard->Get_All_Obj_Sub().at(1));
    EXPECT_EQ(cup->Get_Obj_Parent()->Get_Obj_Parent(), cupboard);
    EXPECT_NEAR(cup->Get_Wrapper()->Position().y, -1.4f, 1e-4f);
    EXPECT_TRUE(cupboard->Get_Is_Has_Object_In_Child(cup->Get_Id()));
    // Behind the cupboard's front, before its back.
    EXPECT_GT(cup->Get_Order().Get_Order_Layer_Sprite(), cupboard->Get_Order().Get_Order_Layer_Sprite());
    EXPECT_LT(cup->Get_Order().Get_Order_Layer_Sprite(), cupboard->m_Sprite_Top->Order());
}

TEST_F(Objects_Room, OnlyTheBrokenThingIsMissing)
{
    Open();
    int errors = Log_Error_Count();
    EXPECT_EQ(Spawn_Object({7, 0, 0}), nullptr);  // names a field that doesn't exist
    EXPECT_EQ(Spawn_Object({42, 0, 0}), nullptr); // no such kind
    EXPECT_EQ(Log_Error_Count(), errors + 2);
    EXPECT_TRUE(Spawn_Object(Cup)); // one of its companions isn't written yet
    EXPECT_FALSE(Node::Scene_Root().Find("Broken"));
}

TEST_F(Objects_Room, DeletingAHolderForgetsAllThatItHeld)
{
    Remember(Table, {0, -3}, Floor);
    Remember(Tray, {0, 1}, Table);
    Remember(Cup, {0, 0.1f}, Tray);
    Remember(Second_Cup, {1, 1}, Table);
    Open();
    Objects_In_Room::Find(Table)->On_Destroy_Object();
    Run(0.1f);

    for (auto& key : {Table, Tray, Cup, Second_Cup}) {
        EXPECT_FALSE(Record(key)) << To_Text(key);
        EXPECT_FALSE(Objects_In_Room::Find(key)) << To_Text(key);
    }
    EXPECT_TRUE(Record(Floor)->Get_Data_Children().empty());
}

TEST_F(Objects_Room, ThreeHundredThingsComeBackWithoutDelay)
{
    for (int i = 0; i < 100; ++i) {
        Model_Key_Object table{2, 0, i}, tray{3, 0, i}, cup{4, 0, i};
        Remember(table, {float(i % 10), -3}, Floor);
        Remember(tray, {0, 1}, table);
        Remember(cup, {0, 0.1f}, tray);
    }
    std::clock_t start = std::clock();
    Open();
    EXPECT_LT(double(std::clock() - start) / CLOCKS_PER_SEC, 0.1);
    EXPECT_TRUE(Objects_In_Room::Find({4, 0, 99}));
}
