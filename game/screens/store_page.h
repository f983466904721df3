#pragma once
#include <functional>

/// The game's page in the phone's store. Where there is none the player hears so; `then` runs once they have.
void Open_Store_Page(std::function<void()> then = {});
