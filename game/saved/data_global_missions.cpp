#include "engine/time/clock.h"
#include "game/core/time_stamp.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/main_data.h"

/// The period's record, made at first use, with a change that is to be stored.
static Model_Info_Main_Mission& Change(Type_Main_Mission kind)
{
    Main_Data::Data_Main_Missions.Changed();
    return Main_Data::Data_Main_Missions.Get_Or_Add(Entry_Key(kind), {});
}

static const Model_Info_Main_Mission& Get_Data_Main_Missions(Type_Main_Mission kind)
{
    return Main_Data::Data_Main_Missions.Get_Or_Add(Entry_Key(kind), {});
}

void Data_Global_Manager::Set_Is_Joining_Mission(Type_Main_Mission kind, bool is_joining)
{
    Change(kind).m_Is_Joining_Mission = is_joining;
}
bool Data_Global_Manager::Get_Is_Joining_Mission(Type_Main_Mission kind) { return Get_Data_Main_Missions(kind).m_Is_Joining_Mission; }

void Data_Global_Manager::Set_Time_Start_Joint_Mission(Type_Main_Mission kind)
{
    Change(kind).m_Time_Start_Joint_Mission = To_Saved_Moment(Wall_Seconds());
}
int64_t Data_Global_Manager::Get_Time_Start_Joint_Mission(Type_Main_Mission kind)
{
    return From_Saved_Moment(Get_Data_Main_Missions(kind).m_Time_Start_Joint_Mission);
}

void Data_Global_Manager::Set_Index_Mission_Ready(Type_Main_Mission kind, int index) { Change(kind).m_Index_Mission_Ready = index; }
void Data_Global_Manager::Set_Data_All_Missions(Type_Main_Mission kind, std::vector<int> missions)
{
    auto& period = Change(kind);
    period.data_Mission_Ready.assign(missions.size(), false);
    period.all_Missions = std::move(missions);
}
std::vector<int> Data_Global_Manager::Get_Data_All_Missions(Type_Main_Mission kind) { return Get_Data_Main_Missions(kind).all_Missions; }

void Data_Global_Manager::Set_Data_Mission_Ready(Type_Main_Mission kind, std::vector<bool> ready)
{
    Change(kind).data_Mission_Ready = std::move(ready);
}
std::vector<bool> Data_Global_Manager::Get_Data_Mission_Ready(Type_Main_Mission kind)
{
    return Get_Data_Main_Missions(kind).data_Mission_Ready;
}

bool Data_Global_Manager::Get_Status_Mission_Ready(Type_Main_Mission kind, int index)
{
    auto& flags = Get_Data_Main_Missions(kind).data_Mission_Ready;
    return index >= 0 && index < int(flags.size()) && flags[size_t(index)];
}

void Data_Global_Manager::Set_Complete_Mission(Type_Mission mission, bool is_complete)
{
    Main_Data::Complete_Mission.Set(Entry_Key(mission), is_complete);
}
bool Data_Global_Manager::Get_Complete_Mission(Type_Mission mission)
{
    return Main_Data::Complete_Mission.Get_Or_Add(Entry_Key(mission), false);
}

void Data_Global_Manager::Set_Info_Mission(Type_Mission mission, const Model_Save_Info_Mission& info)
{
    Main_Data::Info_Mission.Set(Entry_Key(mission), info);
}
std::optional<Model_Save_Info_Mission> Data_Global_Manager::Get_Info_Mission(Type_Mission mission)
{
    return Main_Data::Info_Mission.Get_Or_Add(Entry_Key(mission), {});
}
