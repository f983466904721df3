#include "engine/base/log.h"

#include <atomic>
#include <cstdio>

static std::atomic<int> s_Errors = 0;

int Log_Error_Count() { return s_Errors; }

void Write_Log(Log_Level level, std::string_view text)
{
    if (level == Log_Level::Error) ++s_Errors;
    if (level < g_Log_Level) return;
    std::fprintf(stderr, "%s%.*s\n", level == Log_Level::Error ? "error: " : "", int(text.size()), text.data());
}
