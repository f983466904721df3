#include "game/dressing/random_look.h"

#include "engine/content/library.h"
#include "engine/time/clock.h"
#include "game/characters/character_looks.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_skin_character.h"

using enum Type_Tab_Make_Up;

static const Json& Outfits() { return Content::Looks().at("outfits"); }

static std::vector<int> Numbers(Type_Tab_Make_Up tab, const Json& names)
{
    std::vector<int> numbers;
    for (auto& name : names) numbers.push_back(Character_Looks::Find_Number(tab, name.get<std::string>()));
    return numbers;
}

static int One_Of(const std::vector<int>& all) { return all.empty() ? -1 : all[size_t(Random_Int(0, int(all.size())))]; }

/// What the file calls the clothes of a tab, in the lists of outfits and in "locked".
struct Names
{
    Type_Tab_Make_Up tab;
    const char *list, *locked;
};
static constexpr Names All_Names[] = {
    {Tab_Shirt, "shirts", "shirt"}, {Tab_Pant, "trousers", "trousers"}, {Tab_Dress, "dresses", "dress"},
    {Tab_Shoe, "shoes", "shoes"},   {Tab_Hat, "hats", "hat"},           {Tab_Accessory, "", "back"},
};

static std::vector<int> Get_Data_Unlock_By_Ads(Type_Tab_Make_Up tab)
{
    for (auto& names : All_Names)
        if (names.tab == tab) return Numbers(tab, Outfits().at("locked").value(names.locked, Json::array()));
    return {};
}

std::vector<int> Random_Look::Get_Data_Ready_Random(Type_Tab_Make_Up tab, const std::vector<int>& all)
{
    std::vector<int> ready, locked = Get_Data_Unlock_By_Ads(tab);
    auto has = [](const std::vector<int>& list, int number) { return std::ranges::find(list, number) != list.end(); };
    for (int number : all)
        if (!has(ready, number) && (!has(locked, number) || DataSaved::Get_Makeup_Unlock(tab, number))) ready.push_back(number);
    return ready;
}

int Random_Look::Get_Random_Item_Make_Up(Type_Tab_Make_Up tab)
{
    return One_Of(Get_Data_Ready_Random(tab, Character_Looks::Get_All_Numbers(tab)));
}

/// One of `tab`, and the outfit that it belongs to.
static std::pair<int, const Json*> Draw(Type_Tab_Make_Up tab, const char* list)
{
    std::vector<std::pair<int, const Json*>> all;
    for (auto& outfit : Outfits().at("outfits"))
        for (int number : Random_Look::Get_Data_Ready_Random(tab, Numbers(tab, outfit.value(list, Json::array())))) all.push_back({number, &outfit});
    return all.at(size_t(Random_Int(0, int(all.size()))));
}

Model_Data_Skin_Character Random_Look::Get_Random_Model_Data_Character()
{
    auto ready = [](Type_Tab_Make_Up tab, const Json& names) { return One_Of(Get_Data_Ready_Random(tab, Numbers(tab, names))); };
    Model_Data_Skin_Character look;
    look.m_Type_Body = Random_Int(0, int(Type_Body::High) + 1);
    look.m_Color_Skin = Get_Random_Item_Make_Up(Tab_Color_Skin);
    look.m_Type_Eye = Get_Random_Item_Make_Up(Tab_Eye);
    look.m_Type_Mouth = Get_Random_Item_Make_Up(Tab_Mouth);
    look.m_Type_Eyebrow = Get_Random_Item_Make_Up(Tab_Eyebrow);
    look.m_Type_Cheek = Get_Random_Item_Make_Up(Tab_Cheek);
    look.m_Type_Hat = ready(Tab_Hat, Outfits().at("hats"));

    // The back of a cut has the number of its front; men's hair is short behind.
    look.m_Type_Hair = Get_Random_Item_Make_Up(Tab_Hair);
    bool is_Short = Character_Looks::Get_Name_Skin(Tab_Hair, look.m_Type_Hair).find("MH") != std::string::npos;
    look.m_Type_Hair_After = is_Short ? -1 : 1000 + look.m_Type_Hair;

    bool has_Dress = Random_Int(0, 3) == 0;
    look.m_Type_Shirt = look.m_Type_Pant = -1;
    auto [number, outfit] = has_Dress ? Draw(Tab_Dress, "dresses") : Draw(Tab_Shirt, "shirts");
    (has_Dress ? look.m_Type_Dress : look.m_Type_Shirt) = number;
    if (!has_Dress) look.m_Type_Pant = ready(Tab_Pant, outfit->at("trousers"));
    look.m_Type_Shoe = ready(Tab_Shoe, outfit->at("shoes"));
    return look;
}

void Random_Look::Set_Random_Color_Character(Type_Character type, Type_Skin_Player skin)
{
    auto any = [](const char* list) { return Random_Int(0, int(Content::Looks().at("colors").at(list).size())); };
    Model_Data_Color_Tab_Make_Up colors;
    colors.m_Color_Eye = any("eyes");
    colors.m_Color_Hair = colors.m_Color_Hair_After = colors.m_Color_Eyebrow = any("all");
    for (int* color : {&colors.m_Color_Hat, &colors.m_Color_Shirt, &colors.m_Color_Pant, &colors.m_Color_Dress, &colors.m_Color_Shoe}) *color = any("all");
    DataSaved_Skin_Character::Set_Colors(type, skin, colors);
}

void Random_Look::Check(const Json& outfits)
{
    for (auto& names : All_Names) {
        Numbers(names.tab, outfits.at("locked").value(names.locked, Json::array()));
        for (auto& outfit : outfits.at("outfits")) Numbers(names.tab, outfit.value(names.list, Json::array()));
    }
    Numbers(Tab_Hat, outfits.at("hats"));
    for (auto& outfit : outfits.at("outfits")) {
        if (!outfit.contains("shoes")) throw Content_Error("an outfit has no shoes");
        if (outfit.contains("shirts") && !outfit.contains("trousers")) throw Content_Error("an outfit has shirts but no trousers");
    }
}
