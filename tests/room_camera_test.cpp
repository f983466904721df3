#include "game/flow/root_manager.h"
#include "game/rooms/edge_trigger.h"
#include "game/rooms/house_controller.h"
#include "game/rooms/room_camera.h"
#include "game/saved/data_saved.h"
#include "tests/gesture_room.h"

namespace {
/// The room as wide as two screens: the view's middle goes from -10 to 10.
struct Room_Camera : Gesture
{
    static constexpr float End = 10, Half = Camera::View_Width / 2;
    Camera_Movement* m_View = nullptr;

    void SetUp() override
    {
        Gesture::SetUp();
        Node& node = Camera::Main()->Get_Node();
        m_View = &node.Add<Camera_Movement>();
        m_View->Set_Bounds({{-End - Half, -7.2f}, {End + Half, 7.2f}});
        node.Add<Collision_Bound_Camera>();
        Node::New("house").Add<House_Controller>().m_Camera_Movement = *m_View;
        Wait(0.1f);
        node.Set_Position({0, 0});
    }

    float X() const { return m_View->Get_Node().Position().x; }
    static void Slide(Vec2 pixels, int frames = 10, int64_t finger = 1)
    {
        for (int i = 0; i < frames; ++i) {
            Report_Touch(finger, Touch_Phase::Moved, Last_Touch_Pixel() + pixels / float(frames));
            Frame();
        }
    }
    void Press_Wall() const { Finger(Touch_Phase::Began, {X(), 3}); }
    static void Release() { Finger(Touch_Phase::Ended, Camera::Main()->To_World(Last_Touch_Pixel())); }

    /// Somebody comes into the room.
    static Camera_Movement& New_View()
    {
        Node& node = Node::New("view");
        node.Add<Camera>();
        auto& view = node.Add<Camera_Movement>();
        view.Set_Bounds({{-End - Half, -7.2f}, {End + Half, 7.2f}});
        Wait(0.1f);
        return view;
    }
};

struct Came_By_Elevator : RootManager
{
    void Create() override { is_Change_Scenes_When_Click_Elevator = Become_Instance(); }
};
} // namespace

TEST_F(Room_Camera, TheWallStaysUnderTheFingerUpToTheEndsOfTheRoom)
{
    Press_Wall();
    Vec2 grabbed = m_Drag->Get_Pos_Mouse();
    Slide({-300, 0});
    Frame();
    EXPECT_GT(X(), 1);
    EXPECT_LT(Distance(m_Drag->Get_Pos_Mouse(), grabbed), 0.01f);

    float before = X();
    Finger(Touch_Phase::Began, {X(), 3}, 2);
    Slide({-100, 0});
    EXPECT_EQ(X(), before) << "two fingers hold it";
    Finger(Touch_Phase::Ended, {X(), 3}, 2);
    Frame(); // it goes on from where the finger that stays is now
    Report_Touch(1, Touch_Phase::Moved, {-9000, 100});
    Frame();
    EXPECT_FLOAT_EQ(X(), End);
    Release();
    Wait(1);
    EXPECT_FLOAT_EQ(X(), End);
}

TEST_F(Room_Camera, AThumbThatLiesOnTheWallDoesntHoldIt)
{
    Press_Wall();
    Wait(0.6f);
    Report_Touch(2, Touch_Phase::Began, Camera::Main()->To_Pixel({2, 3}));
    Finger(Touch_Phase::Moved, {0.01f, 3}); // it trembles
    EXPECT_EQ(X(), 0);
    Report_Touch(2, Touch_Phase::Moved, Camera::Main()->To_Pixel({0, 3}));
    Wait(0.1f);
    EXPECT_NEAR(X(), 2, 0.01f);
}

TEST_F(Room_Camera, NothingHappensWhereNoFingerIsMeant)
{
    Vec2 cup = On_Cup(), around{1, 1};
    House_Controller::Instance->m_Skip_Drag_Colliders = {Polygon::Box(cup - around, cup + around)};
    Finger(Touch_Phase::Began, cup);
    Wait(0.3f);
    Slide({-300, 0});
    EXPECT_FALSE(m_Drag->Get_Target_Start_Move());
    EXPECT_EQ(X(), 0);
    Release();
}

TEST_F(Room_Camera, SomethingHeldAtTheEdgeMovesTheRoomUntilItIsTakenBack)
{
    Finger(Touch_Phase::Began, On_Cup());
    Wait(0.3f);
    Vec2 edge = Camera::Main()->To_Pixel({Half - 0.1f, 0}), middle = Camera::Main()->To_Pixel({0, 0});
    Report_Touch(1, Touch_Phase::Moved, edge);
    Wait(0.8f);
    float there = X();
    EXPECT_GT(there, 2);
    EXPECT_LT(there, End);
    EXPECT_NEAR(m_Cup->Get_Wrapper()->Position().x, X() + Half - 0.1f, 0.6f) << "it comes along";

    Report_Touch(1, Touch_Phase::Moved, middle);
    Wait(0.5f);
    there = X();
    Wait(0.5f);
    EXPECT_EQ(X(), there);

    Report_Touch(1, Touch_Phase::Moved, edge);
    Wait(3);
    EXPECT_FLOAT_EQ(X(), End);
    Release();
    Wait(1.5f);
    EXPECT_EQ(m_Cup->Get_Obj_Parent(), m_Floor) << "the room ends before the view does";
    EXPECT_LE(m_Cup->Get_Max_X(), 10.01f);
}

TEST_F(Room_Camera, WhatMovedTheRoomBelowAFingerThatRestsIsLetGoThere)
{
    m_View->Go_To(On_Cup().x - Half + 0.5f);
    Finger(Touch_Phase::Began, On_Cup());
    Wait(1.2f);
    const float there = m_Cup->Get_Pos_Foot().x;
    EXPECT_GT(there, m_Table->Get_Max_X());
    Release();
    Wait(1);
    EXPECT_NEAR(m_Cup->Get_Pos_Foot().x, there, 0.3f);
}

TEST_F(Room_Camera, AlongItsPathItRisesAndSinks)
{
    constexpr float half_a_pixel = 0.0081f;
    m_View->m_Path_Moves = {{-6, 0}, {2, 1}, {6, 0.5f}};
    auto height = [this] { return m_View->Get_Node().Position().y; };
    for (Vec2 place : {Vec2{-9, 0}, Vec2{-6, 0}, Vec2{-2, 0.5f}, Vec2{2, 1}, Vec2{4, 0.75f}, Vec2{6, 0.5f}, Vec2{9, 0.5f}}) {
        m_View->Go_To(place.x);
        EXPECT_NEAR(height(), place.y, half_a_pixel) << "at " << place.x;
    }

    m_View->Go_To(-4);
    Press_Wall();
    Slide({-200, 0});
    EXPECT_GT(X(), -3);
    EXPECT_NEAR(height(), (X() + 6) / 8, half_a_pixel) << "with the finger";
    House_Controller::Instance->Move_Up_Room();
    Wait(0.6f);
    EXPECT_NEAR(height(), (X() + 6) / 8 - 4.6f, half_a_pixel) << "and above the character panel";
    House_Controller::Instance->Move_Down_Down();
    Wait(0.6f);
    Release();

    float start = X();
    m_View->Set_Auto_Moving(Type_Direction::Left);
    Wait(0.5f);
    EXPECT_NEAR(start - X(), 2.5f, 0.15f) << "slower than in a level room";
    EXPECT_NEAR(height(), std::max(0.f, (X() + 6) / 8), half_a_pixel);
    Wait(4);
    EXPECT_FLOAT_EQ(X(), -End);
}

TEST_F(Room_Camera, EachFloorRemembersWhereItWasLookedAt)
{
    m_View->Get_Node().Set_Position({4, 0});
    m_View->Get_Node().Destroy();
    Wait(0.1f);
    auto house = DataSaved::Get_Curr_House();
    auto floor = DataSaved::Get_Current_Floor_Of_House(house);
    EXPECT_EQ(DataSaved::Get_Position_Camera(house, floor).x, 4);

    Camera_Movement& view = New_View();
    EXPECT_EQ(view.Get_Node().Position().x, 4);

    view.Get_Node().Set_Position({-7, 0});
    view.Set_Lock_Save_Postion_Cam(); // a door has stored the next place already
    view.Get_Node().Destroy();
    Wait(0.1f);
    EXPECT_EQ(DataSaved::Get_Position_Camera(house, floor).x, 4);

    House_Controller::Instance->m_Pos_Camera_With_Elevator = {Data_Manager::Instance->Get_Node(), {-6, 0}};
    Node::New("root").Add<Came_By_Elevator>();
    EXPECT_EQ(New_View().Get_Node().Position().x, -6) << "whoever comes by the elevator sees it first";
}

TEST_F(Room_Camera, PropsShowSomethingAndGiveTheRoomBack)
{
    int ended = 0;
    m_View->PanCamera({25, 0}, 20, [&] { ++ended; });
    Press_Wall();
    Slide({500, 0});
    Release();
    Wait(1);
    EXPECT_FLOAT_EQ(X(), End) << "no farther than the room, whatever the finger does";
    EXPECT_EQ(ended, 1);

    m_View->ShakeCamera(0.2f, 0.4f);
    Wait(0.2f);
    EXPECT_NE(X(), End);
    EXPECT_NEAR(X(), End, 0.2f);
    Wait(0.5f);
    EXPECT_EQ(X(), End);

    Press_Wall();
    Slide({300, 0});
    EXPECT_EQ(X(), End) << "until the prop lets go";
    m_View->UnlockPanCamera();
    Slide({300, 0});
    EXPECT_LT(X(), End);
    Release();

    // Room for the character panel: up and back, and sideways the room moves meanwhile.
    House_Controller::Instance->Move_Up_Room([&] { ++ended; });
    Wait(0.6f);
    EXPECT_EQ(ended, 2);
    EXPECT_FLOAT_EQ(m_View->Get_Node().Position().y, -4.6f);
    Press_Wall();
    Slide({300, 0});
    EXPECT_FLOAT_EQ(m_View->Get_Node().Position().y, -4.6f);
    Release();
}

TEST_F(Room_Camera, NewThingsComeIntoTheRoom)
{
    House_Controller& house = *House_Controller::Instance;
    const Model_Key_Object stays{4, 0, 5}, falls{4, 0, 6}, unknown{99, 0, 0};
    const Vec2 above{0, 2};

    Base_Object* cup = house.Add_New_Item({.key = stays, .place = above, .by = New_Item_By::Foot});
    Wait(1);
    EXPECT_LT(Distance(cup->Get_Pos_Foot(), above), 0.01f);
    EXPECT_EQ(Record(stays)->m_Posision.y, cup->Get_Wrapper()->Position().y);

    cup = house.Add_New_Item({.key = falls, .place = above, .then = Type_Create_From_New::Normal});
    Wait(1.5f);
    EXPECT_EQ(cup->Get_Obj_Parent(), m_Table) << "as if let go there";

    EXPECT_EQ(house.Add_New_Item({.key = unknown, .place = above, .then = Type_Create_From_New::Normal}), nullptr);
    EXPECT_EQ(Record(unknown), nullptr) << "nothing is remembered of what can't be made";
}
