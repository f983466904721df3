#pragma once
#include <string>

/// What the phone says of itself and of the world around it.

bool Is_Online();             ///< some network other than the device's own is up
void Set_Online(bool online); ///< for scripts: from now on it is or isn't
float Battery_Level(); ///< 0 to 1; negative when the device doesn't say
bool Open_Web_Address(const std::string& address); ///< false where nothing opens such an address
float Screen_Dpi();
