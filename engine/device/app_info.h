#pragma once
#include <string>

/// What the phone says of the installed app and of itself.

/// Rises with every release: the version in CMakeLists.txt.
int App_Version_Code();
const std::string& App_Identifier();
void Set_App_Info(int version_code, std::string identifier);

bool Is_Online();             ///< some network other than the device's own is up
void Set_Online(bool online); ///< for scripts: from now on it is or isn't
float Battery_Level(); ///< 0 to 1; negative when the device doesn't say
bool Open_Web_Address(const std::string& address); ///< false where nothing opens such an address

std::string System_Language(); ///< two letters: "vi"; empty when the device doesn't say
void Set_System_Language(std::string language); ///< for scripts
float Screen_Dpi();
