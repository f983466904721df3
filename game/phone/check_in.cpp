#include "game/phone/check_in.h"

#include "engine/time/clock.h"
#include "game/core/time_stamp.h"
#include "game/saved/data_global_manager.h"

using enum Type_Sub_Data_Int;

void Check_In::Check_Total_Days_Check_In()
{
    auto& data = *Data_Global_Manager::Instance;
    int64_t last = data.Get_Last_Day_Play();
    int64_t now = Wall_Seconds();
    bool is_first = last < 0, is_later = !is_first && Is_Later_Day(last, now);
    if (is_later) data.Set_Data_Int(Total_Days_Check_In, data.Get_Data_Int(Total_Days_Check_In) + 1);
    if (is_first || is_later || Was_Clock_Wrong(last, now)) data.Set_Last_Day_Play(Get_TimeStamp_Not_Second(now));
}

bool Check_In::Get_Is_Claimed(int day)
{
    return Data_Global_Manager::Instance->Get_Data_Int(Is_Claimed_Daily_Reward, std::to_string(day)) == 1;
}

bool Check_In::Get_Is_Claimable(int day)
{
    return !Get_Is_Claimed(day) && day <= Data_Global_Manager::Instance->Get_Data_Int(Total_Days_Check_In) + 1;
}

int Check_In::Get_First_Claimable()
{
    for (int day = 1; day <= Days; ++day)
        if (Get_Is_Claimable(day)) return day;
    return 0;
}

void Check_In::Set_Claimed(int day) { Data_Global_Manager::Instance->Set_Data_Int(Is_Claimed_Daily_Reward, 1, std::to_string(day)); }
