#include "engine/device/surroundings.h"

#include <emscripten.h>
#include <emscripten/html5.h>

#include <optional>

static std::optional<bool> s_Online;
void Set_Online(bool online) { s_Online = online; }
bool Is_Online() { return s_Online.value_or(EM_ASM_INT(return navigator.onLine)); }

float Battery_Level() { return float(EM_ASM_DOUBLE(return Module.battery || -1)); }

bool Open_Web_Address(const std::string& address)
{
    if (!address.starts_with("http")) return false; // a page isn't in a store
    EM_ASM({ Module.openAddress(UTF8ToString($0)); }, address.c_str());
    return true;
}

float Screen_Dpi() { return 160 * float(emscripten_get_device_pixel_ratio()); }
