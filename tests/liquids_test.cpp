#include "game/core/root_global.h"
#include "game/objects/object_motion.h"
#include "game/objects/objects_in_room.h"
#include "game/props/shared/liquids/bathtub_controller.h"
#include "game/props/shared/liquids/collider_detect_watering.h"
#include "game/props/shared/liquids/fill_water.h"
#include "game/saved/data_global_manager.h"
#include "tests/objects_room.h"

/// A cup with a tap above it, and a shower above a tub.
struct Liquids : Objects_Room
{
    Liquids()
    {
        Node::New("global").Add<RootGlobal>().Get_Node().Add<Data_Global_Manager>();
        Remember(Cup, {0, -3.5f}, Floor);
        Remember(Tray, {4, -3.5f}, Floor);
        Remember(Box, {8, -3.5f}, Floor);
        Enter();
    }

    void Enter()
    {
        Open();
        vessel = &Give<Fill_Water>(Cup, [](Fill_Water& it) { it.m_Sprite_Water = it.Get_Base_Object().m_Sprite; });
        tub = &Give<Bathtub_Controller>(Tray, [](auto& it) { it.m_Shower_Controller = *Objects_In_Room::Find(Box); });
        shower = &Give<Shower_Controller>(Box);
        Run(0.1f);
        shower->Set_Bathtub(*tub);
    }

    template <class T> T& Give(const Model_Key_Object& key, const std::function<void(T&)>& settings = {})
    {
        Node& node = Objects_In_Room::Find(key)->Get_Node();
        auto& component = node.Attach<T>();
        if (settings) settings(component);
        node.Begin(component);
        component.Recall();
        component.Set_Data(key);
        return component;
    }

    /// Something that runs into the cup from now on.
    Node& Pour(std::optional<Color> color, Type_Water_Color named = Type_Water_Color::White, float x = 0, bool is_mixing = true)
    {
        Outline& source = Make_Water_Source(Node::New("tap"), {x, -2.5f}, 0.05f, 1);
        auto& info = *source.Get_Component<WaterInfo>();
        info.m_Color_Source = color;
        info.waterColor = named;
        info.m_Is_Mixing = is_mixing;
        source.Get_Node().Set_Active(true);
        Run(0.1f);
        return source.Get_Node();
    }

    Color Drink() const { return vessel->Get_Component<Collider_Detect_Watering>()->Get_Color(); }

    Fill_Water* vessel;
    Bathtub_Controller* tub;
    Shower_Controller* shower;
};

TEST_F(Liquids, RiseInWhatStandsUnderThem)
{
    EXPECT_FALSE(vessel->Get_Is_Can_Eat());
    float empty = vessel->Get_Surface().y;
    Node& tap = Pour({});
    float begun = vessel->Get_Surface().y;
    EXPECT_GT(begun, empty);
    EXPECT_TRUE(vessel->Get_Is_Can_Eat()) << "from the first drop";
    tap.Set_Active(false);
    Run(0.5f);
    EXPECT_FLOAT_EQ(vessel->Get_Surface().y, begun) << "cut short it stays where it is";
    Pour({});
    Run(2);
    EXPECT_GT(vessel->Get_Surface().y, begun);
    vessel->Set_Is_Drinked();
    Run(3);
    EXPECT_FALSE(vessel->Get_Is_Can_Eat());
    EXPECT_FLOAT_EQ(vessel->Get_Surface().y, empty);
}

TEST_F(Liquids, GoOnRisingWhenOneOfTwoTapsStops)
{
    Node& first = Pour({}, Type_Water_Color::Pink, -0.05f);
    Node& second = Pour({}, Type_Water_Color::Green, 0.05f);
    auto rises_without = [&](Node& tap) {
        tap.Set_Active(false);
        Run(0.05f);
        const float begun = vessel->Get_Surface().y;
        Run(0.05f);
        return vessel->Get_Surface().y > begun;
    };
    EXPECT_TRUE(rises_without(second));
    second.Set_Active(true);
    Run(0.05f);
    EXPECT_TRUE(rises_without(first));
    EXPECT_FALSE(rises_without(second));
}

TEST_F(Liquids, AreAsHighInACupAsTheyWereLeft)
{
    Node& tap = Pour({});
    Run(0.2f);
    tap.Set_Active(false);
    Run(0.1f);
    float left = vessel->Get_Surface().y;
    Close();
    Enter();
    EXPECT_FLOAT_EQ(vessel->Get_Surface().y, left);
    EXPECT_TRUE(vessel->Get_Is_Can_Eat());
    Pour({});
    Run(2);
    float full = vessel->Get_Surface().y;
    EXPECT_GT(full, left);
    Close();
    Enter();
    EXPECT_FLOAT_EQ(vessel->Get_Surface().y, full);
}

TEST_F(Liquids, RunDownBesideWhatStandsNotQuiteUnderThem)
{
    float edge = vessel->Get_Node().To_World(vessel->Get_Opening().max).x;
    Pour({}, Type_Water_Color::White, edge);
    Run(1);
    EXPECT_FALSE(vessel->Get_Is_Can_Eat());
    Base_Object& cup = vessel->Get_Base_Object();
    cup.Get_Motion().Do_Gravity(); // let go there it slides below the tap
    Run(1);
    EXPECT_NEAR(cup.Get_Wrapper()->Position().x, edge, 0.01f);
    EXPECT_NEAR(Record(Cup)->m_Posision.x, cup.Get_Wrapper()->Local_Position().x, 0.01f);
    EXPECT_TRUE(vessel->Get_Is_Can_Eat());
}

TEST_F(Liquids, MixOnceAndThenGiveWay)
{
    const Color red{1, 0, 0}, blue{0, 0, 1}, green{0, 1, 0}, white;
    auto near = [](Color a, Color b) { return std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) < 0.02f; };
    struct
    {
        Color poured, then;
        bool is_from_tap = false;
    } steps[] = {{red, red},
                 {red, red},
                 {blue, {0.5f, 0, 0.5f}},
                 {green, green},
                 {white, white},
                 {red, red},
                 {blue, {0.5f, 0, 0.5f}},
                 {green, green, true},
                 {red, {0.5f, 0.5f, 0}}};
    for (auto& step : steps) {
        Node& tap = Pour(step.poured, Type_Water_Color::White, 0, !step.is_from_tap);
        Run(2);
        tap.Destroy();
        Run(0.1f);
        EXPECT_TRUE(near(Drink(), step.then)) << &step - steps;
    }
    Pour({}, Type_Water_Color::Pink);
    EXPECT_GT(Drink().r, Drink().g) << "pink lemonade takes the place of all";
}

TEST_F(Liquids, FillATubThatIsAsFullAsItWasLeft)
{
    EXPECT_EQ(tub->Get_Level(), 1);
    shower->On_Item_Click();
    Run(0.5f);
    tub->On_Button_OnClick({}); // turns the shower off, too
    EXPECT_EQ(shower->Get_Status(), Status_Object::Off);
    Run(3);
    EXPECT_EQ(tub->Get_Level(), 0);
    shower->On_Item_Click();
    Run(0.9f);
    EXPECT_EQ(tub->Get_Level(), 0) << "the water is still falling";
    Run(0.6f);
    float half = tub->Get_Level();
    EXPECT_GT(half, 0.2f);
    EXPECT_LT(half, 0.8f);
    shower->On_Item_Click();
    Run(0.7f);
    float left = tub->Get_Level();
    EXPECT_GT(left, half) << "the last drops";
    Run(1);
    EXPECT_EQ(tub->Get_Level(), left);
    Close();
    Enter();
    EXPECT_FLOAT_EQ(tub->Get_Level(), left);
}
