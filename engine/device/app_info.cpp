#include "engine/device/app_info.h"

#include <SDL.h>

#include <optional>

static int s_Version_Code = RELEASE_NUMBER;
static std::string s_Identifier = "fern.hollow";

int App_Version_Code() { return s_Version_Code; }
const std::string& App_Identifier() { return s_Identifier; }

void Set_App_Info(int version_code, std::string identifier)
{
    s_Version_Code = version_code;
    s_Identifier = std::move(identifier);
}

static std::optional<std::string> s_Language;
void Set_System_Language(std::string language) { s_Language = std::move(language); }

std::string System_Language()
{
    if (s_Language) return *s_Language;
    SDL_Locale* all = SDL_GetPreferredLocales();
    std::string first = all && all->language ? all->language : "";
    SDL_free(all);
    return first;
}
