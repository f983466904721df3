#include "game/core/my_utils.h"
#include "game/core/place_types.h"
#include "game/saved/ad_locked.h"
#include "game/saved/data_saved.h"
#include "game/saved/default_layouts.h"
#include "game/saved/main_data.h"

#include <algorithm>

using namespace Main_Data;

void DataSaved::Clear_Data_Key_Main_Data(Key_Main_Data map)
{
    Saved_Text::Restart(Name_Of(map));
    Saved_World::Save();
}

// ---- the town ----

bool DataSaved::Get_Is_Show_New_House_In_Town(Type_House_In_Town house)
{
    return Show_New_House_In_Town.Get_Or_Add(Entry_Key(house), true);
}
void DataSaved::Set_Is_Show_New_House_In_Town(Type_House_In_Town house, bool active)
{
    Show_New_House_In_Town.Store(Entry_Key(house), active);
}

Type_Floor DataSaved::Get_Current_Floor_Of_House(Type_House_In_Town house)
{
    using enum Type_House_In_Town;
    Type_Floor normal = house == House_Normal    ? Type_Floor::Floor_2
                        : house == House_Haunted ? Type_Floor::Floor_1_Gate
                                                 : Type_Floor::Floor_1;
    return Current_Floor_Of_House.Get_Or_Add(Entry_Key(house), normal);
}
void DataSaved::Set_Current_Floor_Of_House(Type_House_In_Town house, Type_Floor floor)
{
    Current_Floor_Of_House.Store(Entry_Key(house), floor);
}

Vec3 DataSaved::Get_Position_Camera(Type_House_In_Town house, Type_Floor floor)
{
    constexpr float depth = -10;
    const Default_Layout& room = Default_Layouts::Get(My_Utils::Get_Type_House(house, floor));
    return Position_Camera.Get_Or_Add(Entry_Key(house, floor), {room.m_Camera_X, 0, depth});
}
void DataSaved::Set_Position_Camera(Type_House_In_Town house, Type_Floor floor, Vec3 position)
{
    Position_Camera.Store(Entry_Key(house, floor), position);
}

// ---- flags by number ----

int DataSaved::Get_Status_Tutorial(Type_Tutorials tutorial) { return Tutorials.Get_Or_Add(Entry_Key(tutorial), 0); }
void DataSaved::Set_Status_Tutorial(Type_Tutorials tutorial, int status) { Tutorials.Store(Entry_Key(tutorial), status); }
int DataSaved::Get_Status_First_Time_Reward_Ads(Type_Reward_Popup popup) { return First_Reward_Ads_In_Day.Get_Or_Add(Entry_Key(popup), 0); }
void DataSaved::Set_Status_First_Time_Reward_Ads(Type_Reward_Popup popup, int status)
{
    First_Reward_Ads_In_Day.Store(Entry_Key(popup), status);
}
int DataSaved::Get_Param_Change_Scene(Type_Param_Change_Scene parameter) { return Param_Change_Scene.Get_Or_Add(Entry_Key(parameter), 0); }
void DataSaved::Set_Param_Change_Scene(Type_Param_Change_Scene parameter, int value)
{
    Param_Change_Scene.Store(Entry_Key(parameter), value);
}

// ---- the dress-up room ----

bool DataSaved::Get_Notify_Tab_Makeup(Type_Tab_Make_Up tab) { return Notify_Tab_Makeup.Get_Or_Add(Entry_Key(tab), false); }
void DataSaved::Set_Notify_Tab_Makeup(Type_Tab_Make_Up tab, bool is_new) { Notify_Tab_Makeup.Store(Entry_Key(tab), is_new); }
bool DataSaved::Get_Makeup_Notify_New(Type_Tab_Make_Up tab, int id_item) { return Notify_Item_Makeup.Get(Entry_Key(tab, id_item), false); }
void DataSaved::Set_Makeup_Notify_New(Type_Tab_Make_Up tab, int id_item, bool is_new)
{
    Notify_Item_Makeup.Store(Entry_Key(tab, id_item), is_new);
}
/// Back hair has a tab of its own, and numbers from 1000.
static Type_Tab_Make_Up Tab_Of_Item(Type_Tab_Make_Up tab, int id_item)
{
    return tab == Type_Tab_Make_Up::Tab_Hair && id_item >= 1000 ? Type_Tab_Make_Up::Tab_Hair_After : tab;
}
bool DataSaved::Get_Makeup_Unlock(Type_Tab_Make_Up tab, int id_item)
{
    return Makeup_Unlock.Get(Entry_Key(Tab_Of_Item(tab, id_item), id_item), false);
}
void DataSaved::Set_Makeup_Unlock(Type_Tab_Make_Up tab, int id_item, bool unlocked)
{
    Makeup_Unlock.Store(Entry_Key(Tab_Of_Item(tab, id_item), id_item), unlocked);
}

// ---- first openings, and what an advertisement unlocks ----

static bool Is_Locked_At_First(const Model_Key_Object& key)
{
    auto& all = Get_All_Ad_Locked();
    return std::ranges::find(all, key, &Ad_Locked::key) != all.end();
}

bool DataSaved::Check_Is_Locked_By_Ads(const Model_Key_Object& key)
{
    auto tab = Get_Tab_Of_Garment(key.m_Type_Object);
    if (tab && Get_Makeup_Unlock(*tab, key.m_Type_Sub_Object)) return false;
    const std::string text = To_Text(key);
    const bool* locked = Status_Obj_Unlock_By_Ads.Find(text);
    return locked ? *locked : Status_Obj_Unlock_By_Ads.Set(text, tab == Type_Tab_Make_Up::Glass_Check_Unlock || Is_Locked_At_First(key));
}
