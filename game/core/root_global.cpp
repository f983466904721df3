#include "game/core/root_global.h"

REGISTER_COMPONENT(RootGlobal)

void RootGlobal::InitAwake()
{
    if (DisEnableLog) g_Log_Level = Log_Level::Off;
}
