#include "game/core/root_global.h"

#include "game/saved/data_saved.h"

REGISTER_COMPONENT(RootGlobal)

void RootGlobal::InitAwake()
{
    if (DisEnableLog) g_Log_Level = Log_Level::Off;
}

void RootGlobal::Update_Data_Time_Start_Show_Rate_App(int seconds)
{
    if (is_Test_Level) return;
    DataSaved::Set_Time_Start_Show_Rate_App(seconds);
    m_Time_Start_Show_Rate = DataSaved::Get_Time_Start_Show_Rate_App();
}
