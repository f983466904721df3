#include "game/core/time_stamp.h"

#include <cstdio>

std::string Time_Text(int seconds)
{
    char text[32];
    int hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
    if (seconds >= 3600) std::snprintf(text, sizeof text, "%02d:%02d:%02d", hours, minutes, seconds % 60);
    else std::snprintf(text, sizeof text, "%02d:%02d", minutes, seconds % 60);
    return text;
}
