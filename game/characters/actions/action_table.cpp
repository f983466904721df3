#include "game/characters/actions/action_table.h"

#include "engine/content/library.h"
#include "engine/json/json.h"

#include <set>

using Actions = std::vector<Type_Anim_World>;

const Actions& Data_Name_Anim_World::Get_All_Type_Anim_World(bool is_sub, bool is_sitting) const
{
    if (is_sitting && !m_Type_Anim_World_In_Group_Sit.empty()) return m_Type_Anim_World_In_Group_Sit;
    return is_sub && !m_Type_Anim_World_In_Group_Sub.empty() ? m_Type_Anim_World_In_Group_Sub : m_Type_Anim_World_In_Group;
}

Type_Anim_World Data_Name_Anim_World::Get_Curr_Anim(std::string_view clip) const
{
    auto found = std::ranges::find(m_Data_Name_Anims, clip, &Model_Name_Anim_World::m_Name_Anim);
    return found == m_Data_Name_Anims.end() ? Type_Anim_World::None : found->m_Type_Anim_World;
}

static Actions Read_Actions(const Json& from, const char* list)
{
    Actions actions;
    for (int number : from.value(list, std::vector<int>())) actions.push_back(Type_Anim_World(number));
    return actions;
}

Data_Name_Anim_World_Manager::Data_Name_Anim_World_Manager(const Json& table)
    : m_Music(Read_Actions(table, "music")),
      m_Ball(Read_Actions(table, "ball"))
{
    for (auto& [name, type] : Names_Of(Type_Group_Anim_World::None)) {
        if (type < 0) continue;
        auto found = table.find(name);
        if (found == table.end()) throw Content_Error("the group " + std::string(name) + " is missing");
        auto& group = m_Data_Name_Anim_World.emplace_back();
        group.m_Type_Anim_World_In_Group = Read_Actions(*found, "main");
        group.m_Type_Anim_World_In_Group_Sub = Read_Actions(*found, "sub");
        group.m_Type_Anim_World_In_Group_Sit = Read_Actions(*found, "sitting");
        for (auto& row : found->at("actions"))
            group.m_Data_Name_Anims.push_back(
                {Type_Anim_World(row.at("action").get<int>()), row.at("clip"), row.value("sound", ""), row.value("loop", true)});
    }
    Check();
}

void Data_Name_Anim_World_Manager::Check() const
{
    size_t rows = 0;
    for (auto& [name, number] : Names_Of(Type_Anim_World::None)) {
        if (number < 0) continue;
        ++rows;
        auto& group = Get_Data_Name_Anim_World(Get_Place_Anim_World(number).group);
        if (group.m_Data_Name_Anims.empty() || int(Get_Model_Name_Anim_World(Type_Anim_World(number)).m_Type_Anim_World) != number)
            throw Content_Error("the row of " + std::string(name) + " isn't at its place");
    }
    for (size_t i = 0; i < m_Data_Name_Anim_World.size(); ++i) {
        auto& group = m_Data_Name_Anim_World[i];
        bool always_sits = Type_Group_Anim_World(i) == Type_Group_Anim_World::Character_Default_Sit_0 ||
                           Type_Group_Anim_World(i) == Type_Group_Anim_World::Character_Default_Sit_1;
        std::set<std::string> clips;
        for (auto& row : group.m_Data_Name_Anims) {
            --rows;
            bool sits = always_sits || std::ranges::count(group.m_Type_Anim_World_In_Group_Sit, row.m_Type_Anim_World);
            if (!clips.insert(row.m_Name_Anim).second) throw Content_Error("two actions of a group show " + row.m_Name_Anim);
            if (sits != (row.m_Name_Anim.find("sit") != std::string::npos) || row.m_Name_Anim.find("lie") != std::string::npos)
                throw Content_Error("\"sit\" stands in the names of sitting clips alone, and \"lie\" in none: " + row.m_Name_Anim);
        }
        for (auto* list : {&group.m_Type_Anim_World_In_Group, &group.m_Type_Anim_World_In_Group_Sub, &group.m_Type_Anim_World_In_Group_Sit})
            for (Type_Anim_World action : *list)
                if (!std::ranges::count(group.m_Data_Name_Anims, action, &Model_Name_Anim_World::m_Type_Anim_World))
                    throw Content_Error("a group offers action " + std::to_string(int(action)) + ", which it doesn't have");
        if (group.m_Type_Anim_World_In_Group.empty()) throw Content_Error("a group offers nothing");
    }
    if (rows) throw Content_Error("there are rows too many");
}

const Data_Name_Anim_World_Manager& Data_Name_Anim_World_Manager::Get()
{
    static std::optional<Data_Name_Anim_World_Manager> shared;
    static int opened = 0;
    if (!shared || opened != Content::Open_Count()) shared.emplace(Content::Looks().at("actions"));
    opened = Content::Open_Count();
    return *shared;
}

const Data_Name_Anim_World& Data_Name_Anim_World_Manager::Get_Data_Name_Anim_World(Type_Group_Anim_World group) const
{
    return m_Data_Name_Anim_World[size_t(std::max(0, int(group))) % m_Data_Name_Anim_World.size()];
}

const Model_Name_Anim_World& Data_Name_Anim_World_Manager::Get_Model_Name_Anim_World(Type_Anim_World action) const
{
    Place_Anim_World place = Get_Place_Anim_World(int(action));
    auto& rows = Get_Data_Name_Anim_World(place.group).m_Data_Name_Anims;
    return rows[size_t(std::max(0, place.index)) % rows.size()];
}

bool Data_Name_Anim_World_Manager::Is_One_Of(const Actions& actions, std::string_view clip) const
{
    return std::ranges::any_of(actions, [&](Type_Anim_World action) { return Get_Model_Name_Anim_World(action).m_Name_Anim == clip; });
}
