#include "game/characters/character_looks.h"
#include "game/characters/people_in_room.h"
#include "game/core/kinds.h"
#include "game/core/place_types.h"
#include "game/core/root_global.h"
#include "game/flow/scene_change.h"
#include "game/objects/drag_service.h"
#include "game/objects/objects_in_room.h"
#include "game/props/salon/drag_anim_object.h"
#include "game/props/salon/hair_styler_machine_controller.h"
#include "game/props/salon/makeup_tools.h"
#include "game/props/shared/machines/cash_register.h"
#include "game/props/shared/machines/dashboard_slide_object.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved_object.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/default_layouts.h"
#include "tests/unseen_game.h"

using Salon = Model_Makeup_Character;
using enum Type_Tab_Make_Up;

/// A salon with its people, and a hand that holds tools against their heads.
struct Salons : Unseen_Game, Drag_Service
{
    Ref<Base_Object> held;

    ~Salons() override { Drag_Service::Set(nullptr); }
    void Enter(Type_Scene scene)
    {
        Run(12);
        Load_Scene(scene);
        Run(5);
        Drag_Service::Set(this);
    }
    Base_Object* Get_Target_Start_Move() const override { return held.Get(); }
    Vec2 Get_Pos_Mouse() const override { return held->Get_Pos_Cent(); }

    static Base_Object& Find(const char* kind, int copy = 0)
    {
        Kind number{};
        EXPECT_TRUE(Enum_From_Text(kind, number)) << kind;
        return *Objects_In_Room::Find({Type_Object(number), 0, Get_First_Copy(Data_Manager::Instance->Get_Type_House()) + copy});
    }
    static Tile_Character& Somebody() { return *People_In_Room::Instance->Get_All_Character().front(); }
    static Salon Now()
    {
        return DataSaved_Object::Get_Makeup_Character(Somebody().Get_Type_Character(), Somebody().Get_Type_Skin_Player()).value_or(Salon{});
    }
    static std::string Name(Type_Tab_Make_Up tab, int number) { return Character_Looks::Get_Name_In_Salon(tab, number); }
    /// So far up from the mouth; the middle of the head is 1.
    static Vec2 On_Face(float up)
    {
        const Rig& rig = Somebody().Get_Rig();
        return Lerp(rig.Point(Rig_Point::Mouth), rig.Point(Rig_Point::Head), up);
    }
    static constexpr float Brows = 1.35f, Eyes = 0.6f, Mouth = 0, Chin = -0.47f;

    void Take(Base_Object& tool)
    {
        held = &tool;
        tool.Get_Wrapper()->Set_Parent(nullptr);
        tool.Get_Wrapper()->Set_Position({0, 50});
        RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Set(true);
        RootGlobal::Instance->m_Live_Data_Moving_Object.Set(true);
        Run(0.6f); // it leans over
    }
    void Hold_At(Vec2 place, float seconds)
    {
        Vec2 tip = held->Get_Component<Object_Makeup_Controller>()->m_Detect_Zone.Position();
        held->Get_Wrapper()->Set_Position(held->Get_Wrapper()->Position() + place - tip);
        Run(seconds);
    }
    void Let_Go()
    {
        RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Set(false);
        held = nullptr;
    }
    void Use(const char* kind, Vec2 place, float seconds, int copy = 0)
    {
        Take(Find(kind, copy));
        Hold_At(place, seconds);
        Let_Go();
    }
};

TEST_F(Salons, FacesAreMadeUpPartByPart)
{
    Enter(Type_Scene::Room_Makeup_Salon_Floor_1);
    auto wear_eye = [](int number) {
        DataSaved_Skin_Character::Set_Part(Somebody().Get_Type_Character(), Somebody().Get_Type_Skin_Player(),
                                           &Model_Data_Skin_Character::m_Type_Eye, number);
    };
    // A lens has the shape of the eye, where there is one of it, and is used up.
    wear_eye(4);
    Use("Room_Makeup_Salon_F1_Lens_3", On_Face(Eyes), 0.3f);
    EXPECT_EQ(Name(Tab_Eye, Now().m_Type_Eye), "EY5.3");
    wear_eye(19);
    Use("Room_Makeup_Salon_F1_Lens_4", On_Face(Eyes), 0.3f);
    EXPECT_EQ(Name(Tab_Eye, Now().m_Type_Eye), "EY1.4");
    Kind lens{};
    Enum_From_Text("Room_Makeup_Salon_F1_Lens_4", lens);
    EXPECT_FALSE(Objects_In_Room::Find({Type_Object(lens), 0, Get_First_Copy(Type_House::House_Makeup_Salon_Floor_1)}));

    Use("Room_Makeup_Salon_F1_Eyebrow_Pen_3", On_Face(Brows), 0.8f);
    EXPECT_EQ(Now().m_Color_Eyebrow, -1) << "there is nothing to colour";
    Use("Room_Makeup_Salon_F1_Eyebrow_Pencil_2", On_Face(Brows), 0.8f);
    Use("Room_Makeup_Salon_F1_Eyebrow_Pen_3", On_Face(Brows), 0.8f);
    EXPECT_EQ(Name(Tab_Eyebrow, Now().m_Color_Eyebrow), "EB2.3");

    Use("Room_Makeup_Salon_F1_Lipstick_1", On_Face(Mouth), 0.15f);
    EXPECT_EQ(Now().m_Type_Mouth, -1) << "too short";
    Data_Manager::Instance->m_Type_House = Type_House::House_Normal_Floor_1;
    Base_Object& lipstick = *Objects_In_Room::Find({19045, 0, Get_First_Copy(Type_House::House_Makeup_Salon_Floor_1)});
    Take(lipstick);
    Hold_At(On_Face(Mouth), 0.5f);
    Let_Go();
    EXPECT_EQ(Now().m_Type_Mouth, -1) << "only salons can do it";
    Data_Manager::Instance->m_Type_House = Type_House::House_Makeup_Salon_Floor_1;
    Use("Room_Makeup_Salon_F1_Lipstick_1", On_Face(Mouth), 0.5f);
    EXPECT_EQ(Name(Tab_Mouth, Now().m_Type_Mouth), "lip_1");

    // A pad takes off what it stays on, once.
    Use("Room_Makeup_Salon_F1_Cleansing", On_Face(Mouth), 0.1f);
    EXPECT_NE(Now().m_Type_Mouth, -1);
    Use("Room_Makeup_Salon_F1_Cleansing", On_Face(Mouth), 0.5f);
    EXPECT_EQ(Now().m_Type_Mouth, -1);
    Use("Room_Makeup_Salon_F1_Cleansing", On_Face(Eyes), 0.5f);
    EXPECT_NE(Now().m_Type_Eye, -1) << "it is dirty";
}

TEST_F(Salons, TeethAreShownUntilTheBrushIsLetGo)
{
    Enter(Type_Scene::Room_Makeup_Salon_Floor_1);
    auto mouth = [] { return Somebody().Get_Rig().Standing_Bounds("mouth").Size(); };
    const Vec2 before = mouth();
    Take(Find("Room_Makeup_Salon_F1_Toothbrush"));
    const Vec2 bristles = held->Get_Component<Drag_Anim_Object>()->m_Detect_Zone.Position();
    held->Get_Wrapper()->Set_Position(held->Get_Wrapper()->Position() + On_Face(Mouth) - bristles);
    Run(0.2f);
    EXPECT_NE(mouth(), before);
    Let_Go();
    EXPECT_EQ(mouth(), before);
}

TEST_F(Salons, DyeDripsOntoTheHairBelow)
{
    Enter(Type_Scene::Room_Hair_Salon_Floor_1);
    const Vec2 above_hair = On_Face(4.2f);
    Use("Room_Hair_Salon_F1_Hair_Dye", above_hair + Vec2{0, 1}, 0.3f);
    EXPECT_EQ(Now().m_Type_Color_Makeup_Salon_Front, -1) << "no drop falls so far";
    Use("Room_Hair_Salon_F1_Hair_Dye", above_hair + Vec2{0, 0.3f}, 0.3f);
    EXPECT_NE(Now().m_Type_Color_Makeup_Salon_Front, -1);
}

TEST_F(Salons, LongHairIsDyedBesideTheFace)
{
    Enter(Type_Scene::Room_Hair_Salon_Floor_1);
    for (auto [front, back] : {std::pair("MH2_f", "none"), {"FH7_f", "FH7_b"}}) {
        using Look = Model_Data_Skin_Character;
        auto wear = [](int Look::* part, int number) {
            DataSaved_Skin_Character::Set_Part(Somebody().Get_Type_Character(), Somebody().Get_Type_Skin_Player(), part, number);
        };
        wear(&Look::m_Type_Hair, Character_Looks::Find_Number(Tab_Hair, front));
        wear(&Look::m_Type_Hair_After, Character_Looks::Find_Number(Tab_Hair_After, back));
        Somebody().Update_Anim_Character();
        const Vec2 up = On_Face(1) - On_Face(0);
        Use("Room_Hair_Salon_F1_Hair_Dye", On_Face(0) + Vec2{up.y, -up.x} * 1.8f, 0.3f);
        EXPECT_EQ(Now().m_Type_Color_Makeup_Salon_Front != -1, std::string(back) != "none") << front;
    }
}

TEST_F(Salons, ABrushCarriesOneBlushFromAnOpenPan)
{
    Enter(Type_Scene::Room_Makeup_Salon_Floor_1);
    auto pan = [](const char* kind) {
        auto& blush = *Find(kind).Get_Component<Cheek_Makeup_Blush>();
        return Lerp(blush.m_Area_Left_Corner.Position(), blush.m_Area_Right_Corner.Position(), 0.5f);
    };
    Take(Find("Room_Makeup_Salon_F1_Blush_Makeup"));
    Hold_At(pan("Room_Makeup_Salon_F1_Blush_Box_1"), 0.6f); // it is shut
    Hold_At(pan("Room_Makeup_Salon_F1_Blush_Box_2"), 0.2f); // too short
    Hold_At(On_Face(Chin), 1.3f);
    EXPECT_EQ(Now().m_Type_Cheek, -1);
    Hold_At(pan("Room_Makeup_Salon_F1_Blush_Box_4"), 0.5f);
    Hold_At(On_Face(Chin), 0.7f);
    EXPECT_EQ(Now().m_Type_Cheek, -1);
    Run(0.5f);
    EXPECT_EQ(Name(Tab_Cheek, Now().m_Type_Cheek), "blush_4");
    EXPECT_TRUE(held->Get_Component<Object_Makeup_Controller>()->m_Type_Shape.empty());
    Let_Go();
}

TEST_F(Salons, AStylerHoldsItsSitterUntilTheHairIsDone)
{
    Enter(Type_Scene::Room_Hair_Salon_Floor_1);
    Base_Object& styler = Find("Room_Hair_Salon_F1_Hair_Styler_Woman");
    auto& machine = *styler.Get_Component<Hair_Styler_Machine_Controller>();
    auto& carousel = *styler.Get_Component<Dashboard_Slide_Object>();
    Base_Object& sitter = Somebody().Get_Base_Object();
    using enum Type_Button_Maker;

    machine.On_Button_OnClick(Start_Maker); // nobody is there
    carousel.Start_Moving(false);
    Run(0.5f);
    EXPECT_EQ(carousel.Get_Curr_Index_Item(), 1);

    sitter.Join_Holder(styler);
    machine.On_Button_OnClick(Start_Maker);
    carousel.Start_Moving(false);
    for (int i = 0; i < 7; ++i) { // longer than any lock lasts by itself
        Run(0.5f);
        EXPECT_TRUE(sitter.m_Is_Lock_Drag) << i;
    }
    EXPECT_EQ(carousel.Get_Curr_Index_Item(), 1) << "it can't be changed now";
    Run(0.7f);
    EXPECT_FALSE(sitter.m_Is_Lock_Drag);
    EXPECT_EQ(Now().m_Type_Hair_Front, Character_Looks::Find_Number(Tab_Hair, "FH4_f"));
    EXPECT_EQ(Now().m_Type_Hair_After, Character_Looks::Find_Number(Tab_Hair_After, "FH4_b"));
    EXPECT_EQ(Now().m_Type_Color_Makeup_Salon_Front, 9);

    // Two back is beyond the first: the picture that takes it all away.
    for (int i = 0; i < 2; ++i) {
        carousel.Start_Moving(true);
        Run(0.5f);
    }
    machine.On_Button_OnClick(Start_Maker);
    Run(4.5f);
    EXPECT_EQ(Now(), Salon{});

    machine.On_Button_OnClick(Start_Maker);
    Run(0.5f);
    sitter.On_Destroy();
    Run(4.5f);
    carousel.Start_Moving(false);
    Run(0.5f);
    EXPECT_EQ(carousel.Get_Curr_Index_Item(), 0) << "it is ready for the next one";
}

TEST_F(Salons, ATillAddsUpEachPassUntilACardPays)
{
    Enter(Type_Scene::Room_Makeup_Salon_Floor_1);
    Node& machine = Find("Room_Makeup_Salon_F1_Cash_Register").Get_Node();
    auto& till = *machine.Get_Component<CashRegisterMachine>();
    Vec2 eye = machine.Get_Component<BarCodeScanner>()->m_Pos_BarCode.Position(),
         slot = machine.Get_Component<CardSwipeMachine>()->m_Pos_Card.Position();
    constexpr Vec2 away{0, 5};
    Base_Object &mirror = Find("Room_Makeup_Salon_F1_Hand_Mirror"), &card = Find("Room_Makeup_Salon_F1_Card");
    struct Step
    {
        Base_Object* carried;
        std::vector<Vec2> places;
        float total;
    };
    for (auto& step : {Step{&mirror, {eye, eye}, 8},
                       {&mirror, {eye, away, eye}, 24},
                       {&mirror, {slot + away}, 24},
                       {&card, {eye}, 24},
                       {&Somebody().Get_Base_Object(), {eye}, 24},
                       {&card, {slot}, 0},
                       {&mirror, {eye}, 8},
                       {&card, {slot}, 0}}) { // it was left in the slot
        Take(*step.carried);
        for (Vec2 place : step.places) {
            step.carried->Get_Wrapper()->Set_Position(place);
            Run(0.4f);
        }
        Let_Go();
        EXPECT_EQ(till.Get_Total(), step.total);
    }
}
