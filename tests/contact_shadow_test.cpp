#include "objects_room.h"

#include "engine/draw/draw_order.h"
#include "game/objects/object_motion.h"
#include "game/objects/object_touch.h"
#include "game/objects/objects_in_room.h"

/// Where shadows lie: their middles, from left to right.
static std::vector<Vec2> Seen_Shadows()
{
    Draw_Order::Update();
    std::vector<Vec2> middles;
    for (size_t quad = 0; quad < Draw_Order::Quad_Count(); ++quad) {
        const Vertex* corner = Draw_Order::Vertices() + quad * 4;
        if (corner->u != Objects_Room::Shadow_Mark) continue;
        middles.push_back((corner[0].place + corner[2].place) / 2);
    }
    std::ranges::sort(middles, {}, &Vec2::x);
    return middles;
}

TEST_F(Objects_Room, OnlyWhatStandsOnAFloorHasAShadow)
{
    Remember(Cup, {2, -3.5f}, Floor);
    Open();
    Spawn_Object(Table, nullptr, {-2, -3});
    Spawn_Object(Counter, nullptr, {-6, 0}); // on the wall
    Spawn_Object(Tray, nullptr, {5, -3.5f}); // in the air in front of the floor
    Run(0.5f);
    auto shadows = Seen_Shadows();
    ASSERT_EQ(shadows.size(), 2u);
    EXPECT_NEAR(Distance(shadows[0], {-2, -3}), 0, 0.01f);
    EXPECT_NEAR(Distance(shadows[1], {2, -3.5f}), 0, 0.01f);

    Base_Object& cup = *Objects_In_Room::Find(Cup);
    cup.Get_Touch().Play_Anim_Dragging(true);
    Run(0.3f);
    EXPECT_EQ(Seen_Shadows().size(), 1u);
    cup.Get_Touch().Play_Anim_Dragging(false);
    Run(0.3f);
    EXPECT_EQ(Seen_Shadows().size(), 2u);

    cup.Get_Motion().Do_Gravity(2);
    Run(0.1f);
    EXPECT_GT(cup.Get_Wrapper()->Position().y, -3.4f);
    EXPECT_NEAR(Seen_Shadows()[1].y, -3.5f, 0.01f) << "it hops, its shadow doesn't";
    Run(2);

    cup.Join_Holder(*Objects_In_Room::Find(Table));
    EXPECT_EQ(Seen_Shadows().size(), 1u);
}
