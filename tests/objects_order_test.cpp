#include "objects_room.h"

#include "engine/draw/draw_order.h"
#include "game/objects/objects_in_room.h"

struct Objects_Order : Objects_Room
{
    /// The things' pictures, back to front.
    static std::string Seen()
    {
        Draw_Order::Update();
        std::string names;
        for (const Renderable* picture : Draw_Order::Back_To_Front()) {
            if (picture->Get_Node().m_Name != "picture" && picture->Get_Node().m_Name != "front") continue;
            names += (names.empty() ? "" : " ") + picture->Get_Node().Parent()->m_Name;
            if (picture->Get_Node().m_Name == "front") names += "'s front";
        }
        return names;
    }
};

TEST_F(Objects_Order, ACupOnATrayOnATableBehindACounter)
{
    Remember(Table, {0, -3.2f}, Floor);
    Remember(Tray, {0, 0.9f}, Table);
    Remember(Cup, {0, 0.15f}, Tray);
    Remember({2, 0, 1}, {0.5f, -3.8f}, Floor); // the counter: further down, so in front
    Open();
    EXPECT_EQ(Seen(), "Table Tray Cup Table");

    Base_Object* tray = Objects_In_Room::Find(Tray);
    Base_Object* counter = Objects_In_Room::Find(Counter);
    tray->Set_Auto_Move(counter, Type_Auto_Moving::Auto_Move_Object_Normal, {Type_Direction::Left, {0.5f, -2.9f}}, false, 0,
                        Type_Anim_Character::None);
    EXPECT_EQ(Seen(), "Table Table Tray Cup"); // in the air it is in front of everything, with what it holds
    Run(1.5f);
    EXPECT_EQ(Seen(), "Table Table Tray Cup");
    tray->Set_Drop({0, -2.3f}, *Objects_In_Room::Find(Table), counter);
    Run(1.5f);
    EXPECT_EQ(Seen(), "Table Tray Cup Table");
}

TEST_F(Objects_Order, ShelvesLieBetweenACupboardsBackAndFront)
{
    Model_Key_Object lower = Cupboard;
    lower.m_Type_Sub_Object = 1;
    Remember(Cupboard, {0, -3.2f});
    Remember(Cup, {0, 0.3f}, lower);
    Open({Cupboard});
    EXPECT_EQ(Seen(), "Cupboard Cup Cupboard's front");
}
