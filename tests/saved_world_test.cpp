#include "game/core/colour_text.h"
#include "game/core/my_utils.h"
#include "game/core/state_picture.h"
#include "game/core/time_stamp.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_object.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/default_layouts.h"
#include "tests/full_disk.h"
#include "tests/saved_fixture.h"

using House = Type_House;
using Town = Type_House_In_Town;
using Skins = DataSaved_Skin_Character;

static const Model_Key_Object Lamp{42, 0, 0}, Cup{43, 0, 0}, Table{44, 0, 0}, Shelf{45, 0, 0};

// ---- keys and records ----

TEST(Key_Text, reads_exactly_three_numbers)
{
    struct Case
    {
        const char* text;
        std::optional<Model_Key_Object> key;
    };
    for (const Case& c :
         {Case{"11008_0_0", Model_Key_Object{11008, 0, 0}}, Case{"-1_0_-1", Model_Key_Object{-1, 0, -1}},
          Case{"1_2_3_4", Model_Key_Object{1, 2, 3}}, Case{"5", {}}, Case{"", {}}, Case{"1_x_2", {}}, Case{"1__2", {}},
          Case{"99999999999_0_0", {}}})
        EXPECT_EQ(To_Key(c.text), c.key) << c.text;
    EXPECT_EQ(To_Text(Model_Key_Object{-1, 0, -1}), "-1_0_-1");
}

TEST(Object_Record, text_is_what_worlds_are_stored_in)
{
    const std::string text =
        R"({"11008_0_0":{"a":0,"b":false,"c":11008,"d":0,"e":0,"f":"Default","g":12,"h":-1,"i":false,"j":2.5,"k":-1.25,"l":0.0,)"
        R"("m":1.0,"n":1.0,"o":1.0,"p":0.0,"q":0.0,"r":0.0,"s":0,"t":{"a":11000,"b":0,"c":0},"u":["7_0_0"]}})";
    Object_Map map;
    ASSERT_TRUE(From_Json(text, map));
    const Model_Tile_Object& record = *map.Find("11008_0_0");
    EXPECT_EQ(record.Get_Key(), (Model_Key_Object{11008, 0, 0}));
    EXPECT_EQ(record.m_Posision, (Vec3{2.5f, -1.25f, 0}));
    EXPECT_EQ(record.m_Type_Object_Parent, (Model_Key_Object{11000, 0, 0}));
    EXPECT_TRUE(record.Has_Child("7_0_0"));
    EXPECT_EQ(To_Json(map), text);
}

TEST(Object_Record, shares_its_children_until_copied)
{
    Model_Tile_Object holder(Table), live = holder, copy = holder.Copy();
    live.Add_Children("43_0_0");
    live.Add_Children("43_0_0");
    EXPECT_EQ(holder.Get_Data_Children(), Model_Tile_Object::Children{"43_0_0"});
    EXPECT_TRUE(copy.Get_Data_Children().empty());
}

TEST(Places, kinds_belong_to_places)
{
    struct Case
    {
        Type_Object kind;
        House house;
    };
    for (auto [kind, house] : {Case{150, House::House_Normal_Floor_1},
                               {199, House::House_Normal_Floor_1},
                               {200, House::House_Normal_Floor_2},
                               {950, House::House_Normal_Floor_2},
                               {951, House::House_Normal_Floor_1},
                               {10019, House::House_Normal_Floor_1},
                               {17001, House::House_Normal_Floor_1},
                               {99007, House::Build_House_1},
                               {99008, House::House_Normal_Floor_1},
                               {10000000, House::House_Normal_Floor_1},
                               {-5, House::House_Normal_Floor_1},
                               {170000, House::House_Hospital_Floor_3}})
        EXPECT_EQ(My_Utils::Get_Type_House(kind), house) << kind;
    EXPECT_EQ(My_Utils::Convert_Type_Scene_To_Type_House(Type_Scene::Home), House::Total);
    EXPECT_EQ(My_Utils::Convert_Type_Scene_To_Type_House(Type_Scene::Room_Mall_Floor_2), House::House_Mall_Floor_2);
    EXPECT_EQ(My_Utils::Convert_Type_Scene_To_Type_House(Type_Scene::Build_House_5), House::Build_House_5);
    EXPECT_EQ(My_Utils::Convert_Type_House_In_Town(House::School_Carteen), Town::School);
    for (int house = 0; house < int(House::Total); house++) {
        auto [town, floor] = My_Utils::Get_House_And_Floor(House(house));
        EXPECT_EQ(My_Utils::Get_Type_House(town, floor), House(house));
    }
}

TEST(Places, names_keep_their_spelling)
{
    EXPECT_EQ(Name_Of(House::School_Carteen), "School_Carteen");
    EXPECT_EQ(int(House::House_Hospital_Floor_3), 26);
    EXPECT_EQ(Name_Of(Key_Main_Data(32)), "Wolrd_Map_Position_Camera");
    EXPECT_EQ(int(Key_Main_Data::Data_Float), 35);
    EXPECT_EQ(int(Type_Sub_Data_Int::Is_Spawned_Coin_Pre), 1016);
    EXPECT_EQ(int(Type_Action_Change_Scene::Home_To_Build_House_5), 36);
    EXPECT_EQ(int(Type_Anim_Character::Playing_Musical), 1048);
}

TEST(State_Picture, follows_the_rule_of_the_kind)
{
    struct Case
    {
        Model_Key_Object key;
        int status, sprite, count;
        std::optional<int> picture;
    };
    for (auto& c : {Case{Lamp, 0, 0, 2, 0},
                    {Lamp, 3, 0, 2, 1},
                    {Lamp, -1, 0, 2, {}},
                    {Lamp, 0, 0, 0, {}},
                    {{15036, 0, 0}, 3, 0, 3, 1},
                    {{15036, 0, 0}, 0, 0, 3, {}},
                    {{19074, 0, 0}, 1, 2, 6, 5},
                    {{19074, 0, 0}, 1, 3, 6, {}},
                    {{60060, 0, 0}, 1, 0, 4, 3},
                    {{60060, 0, 0}, 2, 1, 4, 1},
                    {{60067, 2, 0}, 1, 0, 6, 5},
                    {{60068, 1, 0}, 1, 1, 8, 7},
                    {{60068, 2, 0}, 0, 0, 8, {}}})
        EXPECT_EQ(Get_State_Picture(c.key, Status_Object(c.status), c.sprite, c.count), c.picture)
            << To_Text(c.key) << " status " << c.status << " sprite " << c.sprite;
    EXPECT_EQ(Get_Plant_Picture(Step_Plant_Tree::Step_9, 5), 4);
}

TEST(Texts, times_dates_and_colours)
{
    EXPECT_EQ(Time_Text(754), "12:34");
    EXPECT_EQ(Time_Text(90'000), "25:00:00");
    EXPECT_EQ(Date_Text(Wall_From_Date(2024, 3, 5, 23, 59)), "05/03/2024");
    EXPECT_EQ(Get_TimeStamp_Not_Second(Wall_From_Date(1970, 1, 2, 15, 30)), 86'400);
    EXPECT_EQ(ToHex({1, 0, 0.5f, 1}), "FF0080FF");
    EXPECT_EQ(hexToColor("#FF000080"), (Color{1, 0, 0, 128 / 255.f}));
    for (const char* wrong : {"", "FF00", "GG0000", "#-10000", "FF00000"})
        EXPECT_EQ(hexToColor(wrong), std::nullopt) << wrong;
}

// ---- a new player, and the same one later ----

TEST_F(Saved_Test, new_player)
{
    Start_Game();
    EXPECT_EQ(DataSaved::Get_Sum_Coin(), 0);
    EXPECT_TRUE(DataSaved::Get_Status_Sound());
    EXPECT_EQ(DataSaved::Get_Current_Language(), "English");
    EXPECT_EQ(DataSaved::Get_Curr_Type_Tab_Group_Character(), Type_Tab_Group_Character::Player_Creater);
    EXPECT_EQ(DataSaved::Get_Last_Date_Played(), int(Wall_Seconds() / 86400 * 86400));
    EXPECT_EQ(Skins::Get_Skin_Player_In_Slot(0), 0);
    EXPECT_EQ(Skins::Get_Skin_Player_In_Slot(1), -1);
    EXPECT_EQ(DataSaved::Get_Status_Tutorial(Type_Tutorials::Tut_Start_Game), 1);
    EXPECT_FALSE(DataSaved::Get_Is_Show_New_House_In_Town(Town::House_Normal));
    EXPECT_TRUE(DataSaved::Get_Is_Show_New_House_In_Town(Town::House_Mall));
    EXPECT_EQ(DataSaved::Get_Current_Floor_Of_House(Town::House_Haunted), Type_Floor::Floor_1_Gate);
    EXPECT_EQ(DataSaved::Get_Position_Camera(Town::School, Type_Floor::Floor_3), (Vec3{3.75f, 0.92f, -10}));
    EXPECT_EQ(Data_Global_Manager::Instance->Get_Last_Day_Play(), -1);
    EXPECT_EQ(Data_Global_Manager::Instance->Get_Last_House_Move(), House::House_Normal_Floor_1);
}

TEST_F(Saved_Test, first_defaults_are_given_once)
{
    Start_Game();
    DataSaved::Set_Status_Tutorial(Type_Tutorials::Tut_Start_Game, 0);
    Skins::Set_Skin_Player_In_Slot(0, 5);
    Kill_And_Start();
    EXPECT_EQ(DataSaved::Get_Status_Tutorial(Type_Tutorials::Tut_Start_Game), 0);
    EXPECT_EQ(Skins::Get_Skin_Player_In_Slot(0), 5);
}

TEST_F(Saved_Test, looks_of_older_versions_are_taken_over)
{
    Start_Game();
    UtilGame::SetInt("KEY_Hair_After_Skin_Character0_2", 1004);
    UtilGame::SetInt("KEY_Body_Skin_Character_0_2", 0);
    UtilGame::SetInt("KEY_Body_Skin_Character_User_Skin_3", 2); // the same person: the name counts
    UtilGame::SetInt("KEY_Hat_Skin_Character_NPC_None", 7);
    UtilGame::SetInt("KEY_Color_Makeup_Character_User_Skin_3_Tab_Hair", 5);
    UtilGame::SetInt("KEY_Color_Makeup_Character_1_4_Tab_Hair_After", 6);
    UtilGame::SetBool("Key_Makeup_UnlockTab_Hat_12", true);
    UtilGame::SetBool("Key_Makeup_Unlock6_1005", true);
    UtilGame::SetInt("KEY_DEFAULT_Eye_Skin_Character_", 3);
    Kill_And_Start();
    using Look = Model_Data_Skin_Character;
    EXPECT_EQ(Skins::Get_Part(Type_Character::User, 2, &Look::m_Type_Hair_After), 1004);
    EXPECT_EQ(Skins::Get_Part(Type_Character::User, 2, &Look::m_Type_Body), 2);
    EXPECT_EQ(Skins::Get_Part(Type_Character::NPC, -1, &Look::m_Type_Hat), 7);
    EXPECT_EQ(Skins::Get_Color_Makeup_Character(Type_Character::User, 2, Type_Tab_Make_Up::Tab_Hair), 5);
    EXPECT_EQ(Skins::Get_Color_Makeup_Character(Type_Character::Default, 4, Type_Tab_Make_Up::Tab_Hair_After), 6);
    EXPECT_TRUE(DataSaved::Get_Makeup_Unlock(Type_Tab_Make_Up::Tab_Hat, 12));
    EXPECT_TRUE(DataSaved::Get_Makeup_Unlock(Type_Tab_Make_Up::Tab_Hair, 1005));
    for (auto& [key, value] : Saved_World::Get_Store().All())
        EXPECT_FALSE(key.starts_with("KEY_")) << key;
}

TEST_F(Saved_Test, every_map_comes_back_after_a_restart)
{
    const Model_Data_Skin_Character look{.m_Type_Eye = 7, .m_Type_Hat = 2003, .m_Type_Jacket = 5};
    Model_Makeup_Character salon;
    salon.m_Color_Eye = "FF0000FF";
    const Model_Save_Info_Mission mission{Town::School, Lamp, {}, look};
    const Model_Key_Object sofa{90001, 0, 0};
    Start_Game();
    auto& before = *Data_Global_Manager::Instance;
    DataSaved::Set_Current_Floor_Of_House(Town::School, Type_Floor::Floor_4);
    DataSaved::Set_Position_Camera(Town::School, Type_Floor::Floor_4, {0.1f, 2, -10});
    DataSaved::Set_Status_Unlock_Emotion(Type_Anim_Character::Heart, true);
    DataSaved::Set_Makeup_Unlock(Type_Tab_Make_Up::Tab_Hair, 1005, true);
    DataSaved::Set_Data_Key_Object_Change_Scene(Cup);
    Skins::Set_Full_Data_Skin_Character(Type_Character::User, 3, look);
    Skins::Set_Color_Makeup_Character(Type_Character::NPC, -1, Type_Tab_Make_Up::Tab_Hair_After, 12);
    Skins::Set_Object_In_Hand(Town::House_Normal, Type_Character::User, 3, Type_Hand::Foot_Left, Cup);
    Skins::Add_Skin_Character_To_House(Town::House_Mall, Type_Character::Default, 4);
    DataSaved_Object::Set_Makeup_Character(Type_Character::User, 3, salon);
    DataSaved_Object::Set_Name_Character(Type_Character::User, 3, "An\xC3\xAF \"s\"");
    DataSaved_Object::Set_Object_Type_Direction_Anim_Character(Town::School, Lamp, Type_Direction::Left);
    DataSaved_Object::Set_Hex_Color(Cup, {1, 0, 0.5f, 1});
    DataSaved_Object::Set_Count_Piece_Food(Cup, 3);
    DataSaved_Object::Set_Info_Cake_Merge(Cup, {1, 4});
    DataSaved_Object::Set_Info_Egg_Merge(Lamp, 6);
    DataSaved_Object::Set_Object_Float(Cup, -0.1f);
    DataSaved_Object::Set_Data_Float(Town::House_Normal, Lamp, 1.5f);
    before.Set_Coin_Amount(77);
    before.Set_Accessory(Data_Global_Manager::Accessory::Glass, Type_Character::User, 3, {10011002, 0, 0});
    before.Set_Data_All_Missions(Type_Main_Mission::Mission_Daily, {4, 8});
    before.Set_Status_Mission_Ready(Type_Main_Mission::Mission_Daily, 1, true);
    before.Set_Info_Mission(Type_Mission::Find_Toy, mission);
    before.Set_Status_Food(Cup, {Status_Food::Cooked, true});
    before.Set_Step_Plant_Tree(Cup, Step_Plant_Tree::Step_4);
    before.Set_Data_Status_Object(sofa, Status_Object::Status_3);
    before.Set_Data_House_Float(sofa, 0.3f);
    before.Set_Type_Tile_Wall(House::Build_House_2, Type_Area_Paint::Area_C, Type_Tile_Wall::PW003);
    before.Set_Egg_Is_Open(Cup, true);
    before.Set_Data_Info_Incubator_Egg_Mall_F2(Cup, true, 600, false, true);
    before.Set_Status_Emotion_Character_Start_Game(Lamp, true);
    before.Save_Data();

    Kill_And_Start();
    auto& after = *Data_Global_Manager::Instance;
    EXPECT_EQ(DataSaved::Get_Current_Floor_Of_House(Town::School), Type_Floor::Floor_4);
    EXPECT_EQ(DataSaved::Get_Position_Camera(Town::School, Type_Floor::Floor_4), (Vec3{0.1f, 2, -10}));
    EXPECT_TRUE(DataSaved::Get_Status_Unlock_Emotion(Type_Anim_Character::Heart));
    EXPECT_TRUE(DataSaved::Get_Makeup_Unlock(Type_Tab_Make_Up::Tab_Hair_After, 1005));
    EXPECT_EQ(DataSaved::Get_Data_Key_Object_Change_Scene(), Cup);
    Model_Data_Skin_Character stored = look;
    stored.m_Type_Jacket = -1;
    EXPECT_EQ(Skins::Get_Full_Data_Skin_Character(Type_Character::User, 3), stored);
    EXPECT_EQ(Skins::Get_Color_Makeup_Character(Type_Character::NPC, -1, Type_Tab_Make_Up::Tab_Hair_After), 12);
    EXPECT_EQ(Skins::Get_Object_In_Hand(Town::House_Normal, Type_Character::User, 3, Type_Hand::Foot_Left), Cup);
    EXPECT_EQ(Skins::Get_All_Skin_Character_In_House(Town::House_Mall, Type_Character::Default), std::vector{4});
    EXPECT_EQ(DataSaved_Object::Get_Makeup_Character(Type_Character::User, 3), salon);
    EXPECT_EQ(DataSaved_Object::Get_Name_Character(Type_Character::User, 3), "An\xC3\xAF \"s\"");
    EXPECT_EQ(DataSaved_Object::Get_Object_Type_Direction_Anim_Character(Town::School, Lamp), Type_Direction::Left);
    EXPECT_EQ(DataSaved_Object::Get_Hex_Color(Cup, {}), (Color{1, 0, 128 / 255.f, 1}));
    EXPECT_EQ(DataSaved_Object::Get_Count_Piece_Food(Cup, 9), 3);
    EXPECT_EQ(DataSaved_Object::Get_Info_Cake_Merge(Cup).filling, 4);
    EXPECT_EQ(DataSaved_Object::Get_Info_Egg_Merge(Lamp), 6);
    EXPECT_EQ(DataSaved_Object::Get_Object_Float(Cup), -0.1f);
    EXPECT_EQ(DataSaved_Object::Get_Data_Float(Town::House_Mall, Lamp, 0), 1.5f); // one for all places
    EXPECT_EQ(after.Get_Coin_Amount(), 77);
    EXPECT_EQ(after.Get_Accessory(Data_Global_Manager::Accessory::Glass, Type_Character::User, 3),
              (Model_Key_Object{10011002, 0, 0}));
    EXPECT_EQ(after.Get_Data_All_Missions(Type_Main_Mission::Mission_Daily), (std::vector{4, 8}));
    EXPECT_EQ(after.Get_Data_Mission_Ready(Type_Main_Mission::Mission_Daily), (std::vector{false, true}));
    EXPECT_EQ(after.Get_Info_Mission(Type_Mission::Find_Toy), mission);
    EXPECT_EQ(after.Get_Status_Food(Cup, {}), (Model_Status_Food{Status_Food::Cooked, true}));
    EXPECT_EQ(after.Get_Step_Plant_Tree(Cup), Step_Plant_Tree::Step_4);
    EXPECT_EQ(after.Get_Data_Status_Object(sofa, Status_Object::On), Status_Object::Status_3);
    EXPECT_EQ(after.Get_Data_House_Float(sofa, 0), 0.3f);
    EXPECT_EQ(after.Get_Type_Tile_Wall(House::Build_House_2, Type_Area_Paint::Area_C, Type_Tile_Wall::None),
              Type_Tile_Wall::PW003);
    EXPECT_TRUE(after.Get_Egg_Is_Open(Cup));
    EXPECT_EQ(after.Get_Data_Info_Incubator_Egg_Mall_F2(Cup)->time_Incubate, 600);
    EXPECT_TRUE(after.Get_Status_Emotion_Character_Start_Game(Lamp));
    EXPECT_FALSE(after.Get_Has_Data_When_Change_Scene());
}

TEST_F(Saved_Test, moved_clock_gives_no_time_away)
{
    Start_Game();
    auto& global = *Data_Global_Manager::Instance;
    auto seconds_Later = [&](int64_t seconds) {
        Set_Wall_Seconds(1'700'000'000);
        global.Set_Data_Info_Incubator_Egg_Mall_F2(Cup, true, 600, false, true);
        Set_Wall_Seconds(1'700'000'000 + seconds);
        return global.Get_Seconds_Since_Left(*global.Get_Data_Info_Incubator_Egg_Mall_F2(Cup));
    };
    EXPECT_EQ(seconds_Later(60), 60);
    EXPECT_EQ(seconds_Later(-90'000), 0);
    EXPECT_EQ(seconds_Later(900'000'000), 600);
    EXPECT_EQ(global.Get_Seconds_Since_Left({}), 0); // never left
}

TEST_F(Saved_Test, damaged_map_is_set_aside_and_its_place_starts_anew)
{
    Start_Game();
    Skins::Set_Skin_Player_In_Slot(2, 9);
    const std::string damaged = R"({"2":9,"3")";
    UtilGame::SetString("Skin_Player_In_Slot", damaged);
    UtilGame::SetString("House_Normal_Floor_1", damaged + std::string(20, ' '));
    Kill_And_Start();
    EXPECT_EQ(Skins::Get_Skin_Player_In_Slot(2), -1);
    Skins::Set_Skin_Player_In_Slot(1, 4);
    EXPECT_EQ(UtilGame::GetString("Skin_Player_In_Slot_Damaged_1", ""), damaged);
    EXPECT_TRUE(House_Maps::Get(House::House_Normal_Floor_1).Has(To_Text(Lamp))); // as it was at first
}

// ---- a room ----

TEST_F(Saved_Test, room_is_written_a_second_after_the_last_change_with_all_that_belongs_to_it)
{
    Start_Game();
    Open_Room();
    Data_Global_Manager::Instance->Set_Coin_Amount(5);
    Data_Manager::Instance->Set_Object_Position(Lamp, {1.5f, 2});
    Run(0.7f);
    Data_Manager::Instance->Set_Object_Order_In_Layer(Lamp, 9);
    Run(0.7f);
    EXPECT_TRUE(m_Saved.empty());

    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Set(true); // something is in the player's hand
    Run(5);
    EXPECT_TRUE(m_Saved.empty());
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Set(false);
    Run(1.1f);
    EXPECT_EQ(m_Saved, std::vector{House::House_Normal_Floor_1});

    Kill_And_Start();
    Open_Room();
    EXPECT_EQ(Data_Global_Manager::Instance->Get_Coin_Amount(), 5);
    EXPECT_EQ(Data_Manager::Instance->Get_Data_Model_Tile_Object(Lamp)->m_Posision, (Vec3{1.5f, 2, 0}));
}

TEST_F(Saved_Test, room_that_never_rests_is_written_all_the_same)
{
    Start_Game();
    Open_Room();
    for (int i = 0; i < 60; i++) {
        Data_Manager::Instance->Set_Object_Order_In_Layer(Lamp, i);
        Run(0.25f);
    }
    EXPECT_EQ(m_Saved.size(), 1u);
}

TEST_F(Saved_Test, room_is_written_when_it_is_left_or_the_game_pauses)
{
    Start_Game();
    Open_Room();
    Data_Manager::Instance->Set_Object_Position(Lamp, {1, 1});
    Frame_Loop::Pause_All(true);
    EXPECT_EQ(m_Saved.size(), 1u);
    Data_Manager::Instance->Set_Object_Position(Lamp, {2, 2});
    Data_Manager::Instance->Get_Node().Destroy();
    EXPECT_EQ(m_Saved.size(), 2u);
    EXPECT_EQ(House_Maps::Get(House::House_Normal_Floor_1).Find(To_Text(Lamp))->m_Posision.x, 2);
}

TEST_F(Saved_Test, full_disk_says_nothing_is_saved_until_it_is)
{
    Start_Game();
    Open_Room();
    for (int copy = 0; copy < 200; copy++)
        Data_Manager::Instance->Set_Object_Color({43, 1, copy}, 5, Data_Manager::If_Missing::Add);
    {
        Full_Disk full(40'000);
        Run(1.5f);
        EXPECT_TRUE(m_Saved.empty());
        EXPECT_EQ(Data_Manager::Instance->Get_Object_Color({43, 1, 199}), 5); // play goes on
    }
    DataSaved::Set_Current_Floor_Of_House(Town::School, Type_Floor::Floor_2);
    EXPECT_EQ(m_Saved.size(), 1u);
    Kill_And_Start();
    Open_Room();
    EXPECT_EQ(Data_Manager::Instance->Get_Object_Color({43, 1, 199}), 5);
}

TEST_F(Saved_Test, things_are_in_one_holder_only)
{
    Start_Game();
    Open_Room();
    auto& room = *Data_Manager::Instance;
    Model_Tile_Object live_Table = *room.Get_Data_Model_Tile_Object(Table);
    ASSERT_TRUE(live_Table.Has_Child(To_Text(Cup)));

    room.Check_And_Clear_Key_Wrong(Cup, Shelf);
    room.Add_Object_To_All_Children(Shelf, Cup);
    EXPECT_FALSE(live_Table.Has_Child(To_Text(Cup))); // the live holder has forgotten it too
    room.Save_Model_Tile_Object(Table, live_Table);
    EXPECT_TRUE(room.Get_Object_All_Children(Table).empty());

    live_Table.Add_Children(To_Text(Cup)); // wrongly listed twice: the first holder keeps it
    room.Recheck_Duplicate_Object();
    EXPECT_EQ(room.Get_Object_All_Children(Table), std::vector{Cup});
    EXPECT_TRUE(room.Get_Object_All_Children(Shelf).empty());
}

TEST_F(Saved_Test, changes_to_things_without_a_record)
{
    Start_Game();
    Open_Room();
    auto& room = *Data_Manager::Instance;
    const Model_Key_Object fresh{46, 0, 0}, shirt{206, 3, 0};
    room.Set_Object_Position(fresh, {1, 1});
    EXPECT_FALSE(room.Check_Contain_Key(fresh));
    EXPECT_EQ(room.Get_Sorting_Layer(fresh), "Default");
    EXPECT_EQ(room.Get_Object_Color(shirt), 65);
    room.Set_Object_Color(fresh, 8, Data_Manager::If_Missing::Add);
    EXPECT_EQ(room.Get_Object_Color(fresh), 8);
    EXPECT_EQ(room.Get_Data_Model_Tile_Object(fresh)->m_Scale, (Vec3{1, 1, 1}));

    room.Set_Status_Object(Lamp, Status_Object::Status_1, Data_Manager::Remember::No);
    EXPECT_EQ(room.Get_Status_Object(Lamp), Status_Object::Off);
    room.Set_Status_Object(Lamp, Status_Object::Status_1, Data_Manager::Remember::Yes);
    EXPECT_EQ(room.Get_Status_Object(Lamp), Status_Object::Status_1);
    const Model_Key_Object built{90300, 0, 0};
    room.Set_Status_Object(built, Status_Object::Off, Data_Manager::Remember::No);
    EXPECT_FALSE(room.Check_Contain_Key(built));
    EXPECT_EQ(Data_Global_Manager::Instance->Get_Data_Status_Object(built, Status_Object::On), Status_Object::Off);
}

TEST_F(Saved_Test, what_is_carried_comes_along_with_all_it_holds)
{
    Start_Game();
    Open_Room();
    auto& room = *Data_Manager::Instance;
    room.Add_Object_To_All_Children(Cup, Table); // a damaged world: a circle
    room.Save_Model_Tile_Object_Multi_House(Table, *room.Get_Data_Model_Tile_Object(Table),
                                            {House::House_Normal_Floor_2});
    Object_Map& upstairs = House_Maps::Get(House::House_Normal_Floor_2);
    ASSERT_TRUE(upstairs.Has(To_Text(Table)) && upstairs.Has(To_Text(Cup)));
    room.Set_Object_All_Children(Table, {});
    EXPECT_TRUE(upstairs.Find(To_Text(Table))->Has_Child(To_Text(Cup))); // the places don't share lists
}

TEST_F(Saved_Test, new_copies_take_free_numbers_and_never_one_that_is_taken)
{
    Start_Game();
    Open_Room();
    auto& room = *Data_Manager::Instance;
    for (int copy = 0; copy < 100; copy++) {
        auto key = DataSaved_Object::Get_New_Key(46, 0);
        ASSERT_EQ(key, (Model_Key_Object{46, 0, copy}));
        room.Save_Model_Tile_Object(*key, Model_Tile_Object(*key));
    }
    EXPECT_EQ(DataSaved_Object::Get_New_Key(46, 0), std::nullopt);
    room.Set_Status_Object({46, 0, 7}, Status_Object::None, Data_Manager::Remember::Yes);
    EXPECT_EQ(DataSaved_Object::Get_New_Key(46, 0), (Model_Key_Object{46, 0, 7}));
}

TEST_F(Saved_Test, deleted_person_leaves_no_trace_and_drops_what_they_held)
{
    Start_Game();
    Open_Room();
    const Model_Key_Object person = My_Utils::Get_Key_Character(Type_Character::User, 3);
    Data_Manager::Instance->Add_Object_To_All_Children(Shelf, person);
    Data_Manager::Instance->Check_And_Clear_Key_Wrong(Cup);
    Skins::Set_Object_In_Hand(Town::House_Normal, Type_Character::User, 3, Type_Hand::Left, Cup);
    Skins::Add_Skin_Character_To_House(Town::House_Normal, Type_Character::User, 3);
    Skins::Add_Skin_Character_To_House(Town::House_Normal, Type_Character::User, 4);

    Skins::Remove_Key_From_UI_Character(Town::House_Normal, Type_Character::User, 3);
    EXPECT_TRUE(Data_Manager::Instance->Get_Object_All_Children(Shelf).empty());
    EXPECT_EQ(Data_Manager::Instance->Get_Object_All_Children(Table), std::vector{Cup});
    EXPECT_EQ(Skins::Get_All_Skin_Character_In_House(Town::House_Normal, Type_Character::User), std::vector{4});
    EXPECT_EQ(Skins::Get_Object_In_Hand(Town::House_Normal, Type_Character::User, 3, Type_Hand::Left), std::nullopt);
}

TEST_F(Saved_Test, things_of_a_kind_stay_with_the_holders_that_are_kept)
{
    Start_Game();
    Open_Room();
    auto& room = *Data_Manager::Instance;
    room.Set_Object_All_Children(Shelf, {"43_0_1", "46_0_0", "43_0_2"});
    DataSaved_Object::Recheck_Object_Duplicate_in_House(House::House_Normal_Floor_1, {Table}, {Cup.m_Type_Object});
    EXPECT_EQ(room.Get_Object_All_Children(Shelf), (std::vector{Model_Key_Object{46, 0, 0}}));
    EXPECT_EQ(room.Get_Object_All_Children(Table), std::vector{Cup});
}

TEST_F(Saved_Test, binned_things_are_back_at_the_next_visit)
{
    Start_Game();
    Open_Room();
    Model_Tile_Object cup = *Data_Manager::Instance->Get_Data_Model_Tile_Object(Cup);
    cup.m_Is_In_Recycle_Bin = true;
    cup.m_Posision = {9, 9, 0};
    Data_Manager::Instance->Save_Model_Tile_Object(Cup, cup);
    Data_Manager::Instance->Check_And_Clear_Key_Wrong(Cup);
    Kill_And_Start(); // nothing was lost: the room had been left
    Open_Room();
    EXPECT_EQ(Data_Manager::Instance->Get_Data_Model_Tile_Object(Cup)->m_Posision, (Vec3{0.5f, 1, 0}));
    EXPECT_EQ(Data_Manager::Instance->Get_Object_All_Children(Table), std::vector{Cup});
}

// ---- default layouts ----

TEST(Default_Layout, is_made_from_a_room_of_the_content)
{
    const Json kinds = Json::parse(R"({"Shelf":{"id":45},"Cup":{"id":43},"Basket":{"id":47}})");
    const Json room = Json::parse(R"({
        "floors": [{"key":"0_0_0"},{"key":"23_0_0"}],
        "objects": [{"kind":"Shelf","at":[1,-2.5],"status":"Off","holds":[
            {"kind":"Cup","at":[0.5,1]},{"kind":"Cup","at":[0.1,2],"in":2}]}],
        "on_floor": [{"kind":"Cup","at":[3,-3]},{"kind":"Basket","at":[4,-3],"on":"23_0_0"}]})");
    Default_Layout layout = Default_Layouts::Read(room, kinds);
    Object_Map& things = layout.m_All_Data_Default;
    auto children = [&](const char* key) { return things.Find(key)->Get_Data_Children(); };
    using Keys = Model_Tile_Object::Children;
    EXPECT_EQ(children("45_0_0"), Keys{"43_0_0"});
    EXPECT_EQ(children("45_2_0"), Keys{"43_0_1"}); // the second surface is a holder of its own
    EXPECT_EQ(children("0_0_0"), Keys{"43_0_2"});
    EXPECT_EQ(children("23_0_0"), Keys{"47_0_0"});
    EXPECT_EQ(things.Find("45_0_0")->m_Status_Object, Status_Object::Off);
    EXPECT_EQ(things.Find("45_0_0")->m_Type_Object_Parent, std::nullopt);
    EXPECT_EQ(things.Find("43_0_1")->m_Type_Object_Parent, (Model_Key_Object{45, 2, 0}));
    EXPECT_EQ(things.Find("43_0_2")->m_Posision, (Vec3{3, -3, 0}));
    EXPECT_THROW(Default_Layouts::Read(Json::parse(R"({"floors":[],"objects":[{"kind":"Ghost","at":[0,0]}]})"), kinds),
                 Content_Error);
}
