#include "game/characters/wardrobe/catalogue.h"

#include "engine/content/library.h"
#include "engine/device/app_info.h"
#include "engine/json/json.h"
#include "game/core/my_utils.h"
#include "game/saved/data_saved.h"
#include "game/saved/saved_world.h"

using enum Type_Tab_Make_Up;

std::vector<int> Data_Makeup_Manager::Read_List(const char* list, Type_Tab_Make_Up tab)
{
    std::vector<int> numbers;
    const Json things = Content::Looks().at("outfits").value(list, Json::object());
    for (auto [word, names] : things.items())
        if (Character_Looks::Get_Tab(word) == tab)
            for (auto& name : names) numbers.push_back(Character_Looks::Find_Number(tab, name));
    return numbers;
}

// ---- things ----

bool Model_Item_Makeup::Is_Locked() const
{
    return (m_Unlock_By_Ads || m_Is_Unlock_By_Daily) && !DataSaved::Get_Makeup_Unlock(m_Type_Tab_Make_Up, m_Id);
}

const Model_Item_Makeup* Data_Makeup::Get_Data_Item_Makeup(int id_item) const
{
    int first = m_Type_Tab_Make_Up == Tab_Hair_After ? 1000 : 0;
    int index = id_item < first ? -1 : My_Utils::Get_Style(id_item - first);
    return index >= 0 && size_t(index) < m_All_Items.size() ? &m_All_Items[size_t(index)] : nullptr;
}

static Data_Makeup Read_Tab(Type_Tab_Make_Up tab)
{
    Data_Makeup data{tab, Character_Looks::Get_Type_Collection_Color(tab), {}};
    auto has = [](const std::vector<int>& list, int id) { return std::ranges::find(list, id) != list.end(); };
    auto by_ads = Data_Makeup_Manager::Read_List("locked", tab), by_daily = Data_Makeup_Manager::Read_List("presents", tab);
    auto all = tab == Tab_Body ? std::vector{0, 1, 2} : tab == Tab_Jacket ? std::vector<int>() : Character_Looks::Get_All_Numbers(tab);
    for (int id : all)
        data.m_All_Items.push_back({tab, id, Character_Looks::Check_Has_Painting(tab, id), has(by_ads, id), has(by_daily, id)});
    return data;
}

const Data_Makeup& Data_Makeup_Manager::Get_Data_Tab(Type_Tab_Make_Up tab)
{
    static std::vector<Data_Makeup> all;
    static int opened = 0;
    if (all.empty() || opened != Content::Open_Count()) {
        all.clear();
        for (int one = 0; one <= int(Tab_Hair_After); ++one) all.push_back(Read_Tab(Type_Tab_Make_Up(one)));
        opened = Content::Open_Count();
    }
    return all.at(size_t(tab));
}

// ---- "new" marks ----

static std::string Version_Marker(int version) { return "Notify_New_" + std::to_string(version); }

void Notify_New::Update()
{
    Saved_World::Together together;
    const int now = App_Version_Code();
    if (!UtilGame::HasKey(Version_Marker(now))) {
        UtilGame::SetBool(Version_Marker(now), true);
        for (int one = 0; one <= int(Tab_Hair_After); ++one) {
            const auto tab = Type_Tab_Make_Up(one);
            auto all = Data_Makeup_Manager::Read_List("new", tab);
            for (int id : all) DataSaved::Set_Makeup_Notify_New(tab, id, true);
            if (!all.empty()) DataSaved::Set_Notify_Tab_Makeup(tab, true);
        }
    }
    for (int version = 0; version < now; ++version) UtilGame::DeleteKey(Version_Marker(version));
}

bool Notify_New::Check_Has_Notify(Type_Tab_Make_Up tab, int id_item)
{
    if (!DataSaved::Get_Makeup_Notify_New(tab, id_item)) return false;
    auto* item = Data_Makeup_Manager::Get_Data_Tab(tab).Get_Data_Item_Makeup(id_item);
    bool is_there = item && !item->Is_Locked();
    if (!is_there) DataSaved::Set_Makeup_Notify_New(tab, id_item, false);
    return is_there;
}
