#include "game/saved/data_global_manager.h"

#include "game/core/place_types.h"
#include "game/core/time_stamp.h"
#include "game/saved/main_data.h"

#include <algorithm>

REGISTER_COMPONENT(Data_Global_Manager)

void Data_Global_Manager::InitAwake() { Saved_World::Open(); }

/// The last of those who are told, so that it stores what the others still changed.
void Data_Global_Manager::Pause(bool paused)
{
    if (paused) Saved_World::Sync();
}
void Data_Global_Manager::Quit() { Saved_World::Sync(); }
void Data_Global_Manager::Save_Data() { Saved_World::Save(); }

// ---- numbers ----

int Data_Global_Manager::Get_Data_Int(Type_Sub_Data_Int type, const std::string& sub, int normal) const
{
    return Main_Data::Data_Int.Get(Name_Of(type) + sub, normal);
}

void Data_Global_Manager::Set_Data_Int(Type_Sub_Data_Int type, int value, const std::string& sub, bool is_save_data)
{
    Main_Data::Data_Int.Set(Name_Of(type) + sub, value);
    if (is_save_data) Saved_World::Save();
}

// ---- coins and days ----

int Data_Global_Manager::Get_Coin_Amount() const { return Get_Data_Int(Type_Sub_Data_Int::Coin_Amount); }

void Data_Global_Manager::Set_Coin_Amount(int amount)
{
    Set_Data_Int(Type_Sub_Data_Int::Coin_Amount, amount);
    if (RootGlobal::Instance) RootGlobal::Instance->Notify_Data_Coin_Change();
}

int64_t Data_Global_Manager::Get_Last_Day_Play() const { return From_Saved_Moment(Get_Data_Int(Type_Sub_Data_Int::Last_Day_Play, "", -1)); }
void Data_Global_Manager::Set_Last_Day_Play(int64_t time_stamp)
{
    Set_Data_Int(Type_Sub_Data_Int::Last_Day_Play, To_Saved_Moment(time_stamp));
}

int64_t Data_Global_Manager::Get_Last_Time_Spawn_Coin(Type_House house) const
{
    return From_Saved_Moment(Get_Data_Int(Type_Sub_Data_Int::Last_Time_Spawn_Coin, Name_Of(house), -1));
}
void Data_Global_Manager::Set_Last_Time_Spawn_Coin(int64_t time_stamp, Type_House house)
{
    Set_Data_Int(Type_Sub_Data_Int::Last_Time_Spawn_Coin, To_Saved_Moment(time_stamp), Name_Of(house));
}

static std::string Coin_Key(Type_Sub_Data_Int type, const std::string& sub)
{
    std::string name = Name_Of(type);
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    return name + sub;
}
std::string Data_Global_Manager::Get_Coin_Model_Key_Data(Type_Sub_Data_Int type, const std::string& sub) const
{
    return Main_Data::Data_String.Get(Coin_Key(type, sub), "");
}
void Data_Global_Manager::Set_Coin_Model_Key_Data(Type_Sub_Data_Int type, const std::string& data, const std::string& sub)
{
    Main_Data::Data_String.Set(Coin_Key(type, sub), data);
}
