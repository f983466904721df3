#include "game/missions/info_mission.h"

#include "engine/content/library.h"
#include "engine/time/clock.h"
#include "game/core/my_utils.h"
#include "game/core/kinds.h"
#include "game/saved/house_maps.h"

using enum Type_Mission;
using Town = Type_House_In_Town;

const std::vector<Data_Info_Mission>& Get_All_Data_Missions()
{
    static const std::vector<Data_Info_Mission> missions{
        {Eat_Donut_Cake, true, "", {Town::House_Normal}, {"Room_Normal_F1_Donut", "Room_Normal_F1_Cupcake", "Room_Normal_F1_Ice_Lolly"}},
        {Eat_Hamburger, true, "", {Town::House_Normal, Town::House_Mall}, {"Cooked_Food_Chicken_Burger"}},
        {Find_Monkey, false, "", {Town::House_Normal}, {"Room_Normal_F1_Plush_Cat", "Room_Normal_F1_Plush_Bunny", "Room_Normal_F1_Teddy_Bear"}},
        {Love_Letter, false, "", {Town::House_Haunted}, {"Room_Haunted_F1_Letter"}},
        {Find_Toy, false, "", {Town::House_Normal},
         {"Room_Normal_F1_Toy_Train", "Room_Normal_F1_Toy_Dinosaur", "Room_Normal_F1_Toy_Rocket", "Room_Normal_F1_Toy_Duck", "Room_Normal_F1_Magic_Wand"}},
        {Planting, false, "", {Town::House_Normal}, {"Room_Normal_F1_Seed_Bag", "Room_Normal_F1_GD9_Sprinkler", "Room_Normal_F1_Toy_Spade"}},
        {Noel_Gift, false, "", {Town::House_Normal, Town::House_Noel}, {"Room_Normal_F1_Gift_Box"}},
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

/// Only such a thing comes into a hand.
static bool Has_Grip(std::string_view kind)
{
    const Drawing* drawing = Content::Find_Drawing(Content::Kinds().at(std::string(kind)).value("art", ""));
    return drawing && drawing->points.contains("grip");
}

std::optional<Model_Save_Info_Mission> Data_Info_Mission::Get_Model_Save_Info_Mission(const std::vector<Model_Key_Object>& busy) const
{
    if (!m_Needs.empty() && !Find_Component_Maker(m_Needs)) return {};
    std::vector<Kind> targets;
    for (auto name : m_All_Key_Obj_Targets)
        if (Kind kind; Enum_From_Text(name, kind) && Has_Grip(name)) targets.push_back(kind);

    std::vector<Model_Save_Info_Mission> possible;
    for (Town town : m_Type_House_In_Town) {
        auto all = Get_All_In_House(town);
        for (auto& somebody : all) {
            bool is_Asked = somebody.m_Type_Object == Kinds::Character || somebody.m_Type_Object == Kinds::Character_Default;
            if (!is_Asked || std::ranges::find(busy, somebody) != busy.end()) continue;
            for (auto& thing : all)
                if (Has_Kind(targets, thing.m_Type_Object)) possible.push_back({town, somebody, thing, {}});
        }
    }
    if (possible.empty()) return {};
    return possible[size_t(Random_Int(0, int(possible.size())))];
}
