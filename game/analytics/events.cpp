#include "game/analytics/events.h"

#include "engine/base/log.h"
#include "engine/device/app_info.h"
#include "game/analytics/handle_firebase.h"

#include <algorithm>

static bool Is_Small(char letter) { return letter >= 'a' && letter <= 'z'; }

std::string Get_Event_Name(std::string_view event, std::string_view about)
{
    const bool is_in_capitals = std::ranges::none_of(event, Is_Small);
    std::string name;
    for (char letter : event)
        if (letter == '*') name += std::to_string(App_Version_Code());
        else if (letter == '%') name += about;
        else name += letter;
    if (is_in_capitals)
        for (char& letter : name) letter = letter == ' ' ? '_' : Is_Small(letter) ? char(letter - 'a' + 'A') : letter;
    return name;
}

void Log(std::string_view event, std::string_view about)
{
    const std::string name = Get_Event_Name(event, about);
    Log_Debug("event ", name);
    HandleFireBase::Log_Event_With_String(name);
}
