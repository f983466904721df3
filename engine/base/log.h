#pragma once
#include <sstream>
#include <string>
#include <string_view>

/// Plain text lines to standard error. Arguments are only put together when the line is wanted:
/// Log_Debug("hit ", name, " at ", x).

enum class Log_Level { Debug, Info, Error, Off };

inline Log_Level g_Log_Level = Log_Level::Info;

/// Lines of level Error since the program started; also counted when they aren't printed.
int Log_Error_Count();
void Write_Log(Log_Level level, std::string_view text);

template <class... Parts> std::string Join(const Parts&... parts)
{
    std::ostringstream out;
    out.imbue(std::locale::classic());
    (out << ... << parts);
    return std::move(out).str();
}

template <class... Parts> void Log_Debug(const Parts&... parts)
{
    if (g_Log_Level <= Log_Level::Debug) Write_Log(Log_Level::Debug, Join(parts...));
}

template <class... Parts> void Log_Info(const Parts&... parts)
{
    if (g_Log_Level <= Log_Level::Info) Write_Log(Log_Level::Info, Join(parts...));
}

template <class... Parts> void Log_Error(const Parts&... parts) { Write_Log(Log_Level::Error, Join(parts...)); }
