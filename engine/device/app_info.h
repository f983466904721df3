#pragma once
#include <string>

/// What the phone says of the installed app and of itself.

/// Rises with every release.
int App_Version_Code();
const std::string& App_Identifier();
void Set_App_Info(int version_code, std::string identifier);

bool Is_Online();
void Open_Web_Address(const std::string& address);
