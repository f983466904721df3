#include "game/saved/ad_locked.h"

#include "engine/content/library.h"
#include "engine/json/json.h"
#include "game/core/my_utils.h"
#include "game/core/place_types.h"
#include "game/saved/data_saved.h"
#include "game/saved/default_layouts.h"
#include "game/saved/main_data.h"
#include "game/saved/saved_world.h"

Ad_Locked Read_Ad_Locked(const Json& entry, Type_House house, const Json& kinds)
{
    try {
        const std::string kind = entry.at("object");
        if (!kinds.contains(kind)) throw Content_Error("there is no kind \"" + kind + "\"");
        const Model_Key_Object key{kinds[kind].at("id").get<int>(), entry.value("variant", 0),
                                   Get_First_Copy(house) + entry.at("copy").get<int>()};
        const Json& at = entry.at("at");
        return {key, {at.at(0).get<float>(), at.at(1).get<float>()}, entry.at("name")};
    } catch (const Json_Error& failure) {
        throw Content_Error(failure.what());
    }
}

static std::vector<Ad_Locked> Read_All()
{
    std::vector<Ad_Locked> all;
    const Json rooms = Content::Read_List("ad_locked");
    for (auto [name, entries] : rooms.items())
        if (Type_House house; Enum_From_Text(name, house))
            for (auto& entry : entries) all.push_back(Read_Ad_Locked(entry, house, Content::Kinds()));
    return all;
}

static std::vector<Ad_Locked> s_All;
static int s_Opened = -1; ///< the content that they are from

const std::vector<Ad_Locked>& Get_All_Ad_Locked()
{
    if (std::exchange(s_Opened, Content::Open_Count()) != Content::Open_Count()) s_All = Read_All();
    return s_All;
}

void Set_All_Ad_Locked(std::vector<Ad_Locked> all)
{
    s_Opened = Content::Open_Count();
    s_All = std::move(all);
}

std::optional<Type_Tab_Make_Up> Get_Tab_Of_Garment(Type_Object kind)
{
    if (!My_Utils::Check_Is_Clothes(kind)) return {};
    return My_Utils::Check_Is_Glass_Object(kind) ? Type_Tab_Make_Up::Glass_Check_Unlock : My_Utils::Get_Type_Tab_Make_Up(kind);
}

void Unlock_By_Ads(const Model_Key_Object& key)
{
    Saved_World::Together together;
    Main_Data::Status_Obj_Unlock_By_Ads.Set(To_Text(key), false);
    if (auto tab = Get_Tab_Of_Garment(key.m_Type_Object); tab && !DataSaved::Get_Makeup_Unlock(*tab, key.m_Type_Sub_Object)) {
        DataSaved::Set_Makeup_Unlock(*tab, key.m_Type_Sub_Object, true);
        DataSaved::Set_Makeup_Notify_New(*tab, key.m_Type_Sub_Object, true);
    }
    const auto popup = Type_Reward_Popup::Is_Show_Popup;
    if (DataSaved::Get_Status_First_Time_Reward_Ads(popup) == 0) DataSaved::Set_Status_First_Time_Reward_Ads(popup, 1);
}
