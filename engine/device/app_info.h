#pragma once
#include <string>

/// What the phone says of the installed app, and in which language.

/// Rises with every release: the version in CMakeLists.txt.
int App_Version_Code();
const std::string& App_Identifier();
void Set_App_Info(int version_code, std::string identifier);

std::string System_Language(); ///< two letters: "vi"; empty when the device doesn't say
void Set_System_Language(std::string language); ///< for scripts
