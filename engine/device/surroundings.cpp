#include "engine/device/surroundings.h"

#include "engine/base/log.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <optional>

static std::optional<bool> s_Online;
void Set_Online(bool online) { s_Online = online; }

bool Is_Online()
{
    if (s_Online) return *s_Online;
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return false;
    bool is_up = false;
    for (ifaddrs* one = all; one; one = one->ifa_next) {
        constexpr unsigned running = IFF_UP | IFF_RUNNING;
        is_up |= one->ifa_addr && (one->ifa_flags & running) == running && !(one->ifa_flags & IFF_LOOPBACK);
    }
    freeifaddrs(all);
    return is_up;
}

float Battery_Level()
{
    int percent = -1;
    SDL_GetPowerInfo(nullptr, &percent);
    return float(percent) / 100;
}

bool Open_Web_Address(const std::string& address)
{
    // A desktop says yes to everything, but only phones know the address of a store.
    const std::string_view system = SDL_GetPlatform();
    const bool is_phone = system == "Android" || system == "iOS";
    if (!is_phone && !address.starts_with("http")) return false;
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    Log_Error("can't open ", address, ": ", SDL_GetError());
    return false;
}

float Screen_Dpi()
{
    float dpi = 0;
    return SDL_GetDisplayDPI(0, nullptr, &dpi, nullptr) == 0 && dpi > 0 ? dpi : 160;
}
