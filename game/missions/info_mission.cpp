#include "game/missions/info_mission.h"

#include "engine/content/library.h"
#include "engine/time/clock.h"
#include "game/characters/wardrobe/random_look.h"
#include "game/core/my_utils.h"
#include "game/core/kinds.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/house_maps.h"

#include <nlohmann/json.hpp>

using enum Type_Mission;
using Town = Type_House_In_Town;
using Skins = DataSaved_Skin_Character;

const std::vector<Data_Info_Mission>& Get_All_Data_Missions()
{
    static const std::vector<Data_Info_Mission> missions{
        {Eat_Noel_Cake, Wish::To_Eat, "Cake_Maker_Machine", {Town::House_Noel}, {"House_Noel_F1_Cake"}},
        {Eat_Donut_Cake,
         Wish::To_Eat,
         "",
         {Town::House_Normal},
         {"Room_Normal_F1_Donut", "Room_Normal_F1_Cupcake", "Room_Normal_F1_Ice_Lolly"}},
        {Eat_Hamburger, Wish::To_Eat, "", {Town::House_Normal, Town::House_Mall}, {"Cooked_Food_Chicken_Burger"}},
        {Haunted_Puzzle, Wish::To_Solve_A_Puzzle, "Secret_Door_Controller", {Town::House_Haunted}, {}},
        {Noel_Puzzle, Wish::To_Solve_A_Puzzle, "Clock_Minigame_Manager", {Town::House_Noel}, {}},
        {Find_Monkey,
         Wish::To_Hold,
         "",
         {Town::House_Normal},
         {"Room_Normal_F1_Plush_Cat", "Room_Normal_F1_Plush_Bunny", "Room_Normal_F1_Teddy_Bear"}},
        {Change_Clothes, Wish::To_Wear, "UI_Room_Makeup", {Town::House_Mall}, {}},
        {Love_Letter, Wish::To_Hold, "", {Town::House_Haunted}, {"Room_Haunted_F1_Letter"}},
        {Find_Toy,
         Wish::To_Be_Found,
         "",
         {Town::House_Normal},
         {"Room_Normal_F1_Toy_Train", "Room_Normal_F1_Toy_Dinosaur", "Room_Normal_F1_Toy_Rocket", "Room_Normal_F1_Toy_Duck",
          "Room_Normal_F1_Magic_Wand"}},
        {Planting,
         Wish::To_Hold,
         "",
         {Town::House_Normal},
         {"Room_Normal_F1_Seed_Bag", "Room_Normal_F1_GD9_Sprinkler", "Room_Normal_F1_Toy_Spade"}},
        {Noel_Gift, Wish::To_Hold, "", {Town::House_Normal, Town::House_Noel}, {"Room_Normal_F1_Gift_Box"}},
        {Make_Up, Wish::To_Be_Made_Up, "Object_Makeup_Controller", {Town::House_Makeup_Salon}, {}},
        {Shoping, Wish::To_Go_Shopping, "", {Town::House_Mall}, {}},
    };
    return missions;
}

const Data_Info_Mission* Find_Data_Info_Mission(Type_Mission mission)
{
    auto& all = Get_All_Data_Missions();
    auto found = std::ranges::find(all, mission, &Data_Info_Mission::m_Type_Mission);
    return found == all.end() ? nullptr : &*found;
}

/// Everybody and everything in the rooms of a house, as they are remembered.
static std::vector<Model_Key_Object> Get_All_In_House(Town town)
{
    std::vector<Model_Key_Object> found;
    for (int house = 0; house < int(Type_House::Total); ++house)
        if (My_Utils::Get_House_And_Floor(Type_House(house)).house == town)
            for (auto& [text, record] : House_Maps::Get(Type_House(house)))
                if (auto key = To_Key(text); key && !record.m_Is_In_Recycle_Bin) found.push_back(*key);
    return found;
}

static bool Is_Asked(const Model_Key_Object& key)
{
    return key.m_Type_Object == Kinds::Character || key.m_Type_Object == Kinds::Character_Default;
}

/// Only such a thing comes into a hand.
static bool Has_Grip(std::string_view kind)
{
    const Drawing* drawing = Content::Find_Drawing(Content::Kinds().at(std::string(kind)).value("art", ""));
    return drawing && drawing->points.contains("grip");
}

/// Somebody and the thing in one house, wherever there are both. What was lost is brought to anybody.
std::vector<Model_Save_Info_Mission> Data_Info_Mission::Get_All_With_Things() const
{
    std::vector<Kind> targets;
    for (auto name : m_All_Key_Obj_Targets)
        if (Kind kind; Enum_From_Text(name, kind) && Has_Grip(name)) targets.push_back(kind);

    std::vector<Model_Save_Info_Mission> possible;
    for (Town town : m_Type_House_In_Town) {
        auto all = Get_All_In_House(town);
        for (auto& thing : all) {
            if (!Has_Kind(targets, thing.m_Type_Object)) continue;
            if (m_Wish == Wish::To_Be_Found) possible.push_back({town, {}, thing, {}});
            else
                for (auto& somebody : all)
                    if (Is_Asked(somebody)) possible.push_back({town, somebody, thing, {}});
        }
    }
    return possible;
}

/// Everybody whom the player could bring there: the player's own, and those who are built in.
static std::vector<Model_Key_Object> Get_All_People(bool is_Own_Only)
{
    std::vector<Model_Key_Object> people;
    for (int slot = 0; slot <= Skins::Get_Max_Skin_Player_In_Slot(); ++slot)
        if (Skins::Get_Skin_Player_In_Slot(slot) != -1) people.push_back({Kinds::Character, slot, 0});
    auto built_in = Content::Looks().find("default");
    for (int skin = 0; !is_Own_Only && built_in != Content::Looks().end() && skin < int(built_in->size()); ++skin)
        people.push_back({Kinds::Character_Default, skin, 0});
    return people;
}

std::vector<Model_Save_Info_Mission> Data_Info_Mission::Get_All_Possible() const
{
    constexpr int cakes = 25;
    constexpr Type_Skin_Player robinson = 25;
    auto in_Mall = [](Type_Character type) { return Skins::Get_All_Skin_Character_In_House(Town::House_Mall, type); };
    std::vector<Model_Save_Info_Mission> possible;
    switch (m_Wish) {
    case Wish::To_Solve_A_Puzzle:
        if (!Check_Complete_Mission_Word_Map()) possible.push_back({m_Type_House_In_Town.front(), {}, {}, {}});
        return possible;
    case Wish::To_Wear:
        if (in_Mall(Type_Character::User).empty()) return {};
        for (auto& who : Get_All_People(true))
            possible.push_back({Town::House_Mall, who, {}, Random_Look::Get_Random_Model_Data_Character()});
        return possible;
    case Wish::To_Be_Made_Up:
        for (auto& who : Get_All_People(false)) possible.push_back({Town::House_Makeup_Salon, who, {}, {}});
        return possible;
    case Wish::To_Go_Shopping: {
        auto built_In = in_Mall(Type_Character::Default), own = in_Mall(Type_Character::User);
        if (built_In.empty() && own.empty()) return {};
        for (auto& who : Get_All_People(false)) {
            bool is_Own = who.m_Type_Object == Kinds::Character;
            if (std::ranges::count(is_Own ? own : built_In, who.m_Type_Sub_Object) || (!is_Own && who.m_Type_Sub_Object == robinson))
                continue;
            possible.push_back({Town::House_Mall, who, {}, {}});
        }
        return possible;
    }
    default:
        if (m_Type_Mission != Eat_Noel_Cake) return Get_All_With_Things();
        // It is baked first, of any crust and filling, where somebody waits for it.
        if (Kind cake; Enum_From_Text(m_All_Key_Obj_Targets.front(), cake))
            for (auto& who : Get_All_In_House(Town::House_Noel))
                if (Is_Asked(who)) possible.push_back({Town::House_Noel, who, Model_Key_Object{int(cake), Random_Int(0, cakes), 0}, {}});
        return possible;
    }
}

std::optional<Model_Save_Info_Mission> Data_Info_Mission::Get_Model_Save_Info_Mission(const std::vector<Model_Key_Object>& busy) const
{
    if (!m_Needs.empty() && !Find_Component_Maker(m_Needs)) return {};
    auto possible = Get_All_Possible();
    std::erase_if(possible,
                  [&](auto& drawn) { return drawn.m_Model_Key_Character && std::ranges::count(busy, *drawn.m_Model_Key_Character); });
    if (possible.empty()) return {};
    return possible[size_t(Random_Int(0, int(possible.size())))];
}

bool Data_Info_Mission::Check_Complete_Mission_Word_Map() const
{
    if (m_Type_Mission == Haunted_Puzzle) return DataSaved::Get_IS_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE();
    return m_Type_Mission == Noel_Puzzle && DataSaved::Get_Is_Complete_Minigame_Noel_Pendulum_Clock();
}

Wished_Garment Get_Wished_Garment(const Model_Data_Skin_Character& look)
{
    using Look = Model_Data_Skin_Character;
    using enum Type_Tab_Make_Up;
    static constexpr Wished_Garment by_Preference[] = {{Tab_Hat, &Look::m_Type_Hat},
                                                       {Tab_Shoe, &Look::m_Type_Shoe},
                                                       {Tab_Accessory, &Look::m_Type_Accessory},
                                                       {Tab_Dress, &Look::m_Type_Dress}};
    for (auto& garment : by_Preference)
        if (look.*garment.part != -1) return garment;
    return {Tab_Pant, &Look::m_Type_Pant};
}
