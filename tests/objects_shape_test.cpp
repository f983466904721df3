#include "objects_room.h"

#include "game/drag/drop_view.h"
#include "game/objects/objects_in_room.h"

TEST_F(Objects_Room, CornersAreRightAlsoWhenAThingIsMirrored)
{
    Base_Object& table = *Spawn_Object(Table);
    for (float turn : {0.f, 180.f}) {
        table.Get_Wrapper()->Set_Local_Turn(turn);
        EXPECT_NEAR(table.Get_Pos_Top_Right().x, 1.5f, 1e-4f);
        EXPECT_NEAR(table.Get_Pos_Bottom_Left().x, -1.5f, 1e-4f);
        EXPECT_NEAR(table.Get_Top_Right_Check_Move().Position().x, 1.5f, 1e-4f);
        EXPECT_NEAR(table.Get_Top_Right_Check_Move().Position().y, 1, 1e-4f);
        EXPECT_NEAR(table.Get_Bottom_Left_Check_Move().Position().x, -1.5f, 1e-4f);
        EXPECT_NEAR(table.Get_Bottom_Left_Check_Move().Position().y, 0.8f, 1e-4f);
    }
}

TEST_F(Objects_Room, AHolderRefusesWhatSticksOutOfTheSidesThatItMinds)
{
    using enum Type_Direction;
    struct Case { Type_Direction minds; bool left, right, top, bottom; };
    Base_Object& table = *Spawn_Object(Table); // from -1.5 to 1.5 and 0 to 1
    table.m_Offset_Lock_Bound_Left = table.m_Offset_Lock_Bound_Right = 0.1f;
    auto refuses = [&](Vec2 min, Vec2 max, bool skip_Top = false) {
        return table.Get_Is_Overlap_Bound({}, max, max, min, skip_Top, false);
    };
    EXPECT_FALSE(refuses({-9, -9}, {9, 9})); // it minds nothing at first
    table.m_Is_Lock_Bound = true;
    for (Case c : {Case{Left, 1, 0, 0, 0}, {Right, 0, 1, 0, 0}, {Top, 0, 0, 1, 0}, {Bottom, 0, 0, 0, 1}, {All, 1, 1, 1, 1}, {None, 0, 0, 0, 0},
                   {Left_Right, 1, 1, 0, 0}, {Top_Right, 0, 1, 1, 0}, {Top_Left, 1, 0, 1, 0}, {Top_Left_Right, 1, 1, 1, 0},
                   {Top_Move_Left_Right, 1, 1, 1, 0}}) {
        SCOPED_TRACE(Name_Of(c.minds));
        table.m_Direction_Lock_Bound = c.minds;
        EXPECT_FALSE(refuses({-1.5f, 0}, {1.5f, 1}));
        EXPECT_EQ(refuses({-1.7f, 0}, {0, 1}), c.left);
        EXPECT_EQ(refuses({0, 0}, {1.7f, 1}), c.right);
        EXPECT_EQ(refuses({0, 0}, {1, 1.2f}), c.top);
        EXPECT_EQ(refuses({0, -0.2f}, {1, 1}), c.bottom);
        EXPECT_EQ(refuses({0, 0}, {1, 1.2f}, true), c.minds == All); // only then the top counts although it is to be skipped
    }
    table.m_Is_Only_Using_Allow_Drag_Drop = true;
    EXPECT_TRUE(refuses({0, 0}, {0, 0})); // without a limit it is full
}

TEST_F(Objects_Room, SomebodyIsFoundHoweverDeepTheySit)
{
    Open({Table});
    Base_Object* table = Objects_In_Room::Find(Table);
    Base_Object* tray = Spawn_Object(Tray, table->m_Holder_Children.Get());
    Base_Object* deep = Spawn_Object(Somebody, tray->m_Holder_Children.Get());
    Base_Object* near = Spawn_Object({6, 0, 1}, table->m_Holder_Children.Get());
    EXPECT_EQ(table->Get_First_Character_In_Child(), deep);
    EXPECT_EQ(table->Get_All_Character(), std::vector{near});
    EXPECT_TRUE(table->Get_Is_Has_Object_In_Child(deep->Get_Id()));
    EXPECT_FALSE(deep->Get_Has_Character_In_Child_2());
    EXPECT_EQ(table->Get_Child_Count(near->Get_Id()), 1);
    near->Get_Wrapper()->Set_Active(false);
    EXPECT_TRUE(table->Get_All_Character().empty());
    EXPECT_EQ(table->Get_All_Character(Base_Object::Which::All), std::vector{near});
}

TEST_F(Objects_Room, WhatIsLoadedIsAsHighInTheHandAsAtRest)
{
    Base_Object& tray = *Spawn_Object(Tray);
    Spawn_Object(Cup, tray.m_Holder_Children.Get(), {0, 0.1f});
    Base_Object& table = *Spawn_Object(Table);
    for (float scale : {1.f, tray.Get_Scale_Drag()}) {
        tray.Get_Wrapper()->Set_Local_Scale(scale);
        EXPECT_NEAR(See_Target(tray, table).start.height_with_children, 0.6f, 1e-4f) << scale;
    }
}
