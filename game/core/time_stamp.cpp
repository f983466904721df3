#include "game/core/time_stamp.h"

#include <chrono>
#include <cstdio>

std::string Time_Text(int seconds)
{
    char text[32];
    int hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
    if (seconds >= 3600) std::snprintf(text, sizeof text, "%02d:%02d:%02d", hours, minutes, seconds % 60);
    else std::snprintf(text, sizeof text, "%02d:%02d", minutes, seconds % 60);
    return text;
}

std::string Date_Text(int64_t moment)
{
    std::chrono::year_month_day date{std::chrono::sys_days(std::chrono::days(Get_TimeStamp_Day(moment)))};
    char text[32];
    std::snprintf(text, sizeof text, "%02u/%02u/%04d", unsigned(date.day()), unsigned(date.month()), int(date.year()));
    return text;
}
