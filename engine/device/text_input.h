#pragma once
#include "engine/base/vec.h"

#include <functional>
#include <string>

/// What a field has. A phone's keyboard corrects whole words of it, and must not cover it.
struct Written_Text
{
    std::string text;
    bool is_all_selected = false;
    Vec2 pixel; ///< where on the screen it stands
};

/// The device's keyboard. It types for one field at a time; a new one takes it from the last.
struct Typing
{
    std::function<void(const std::string& text)> on_text; ///< UTF-8, as it was typed
    std::function<void()> on_erase;                       ///< the last letter goes
    std::function<void()> on_select_all;                  ///< the next letter takes the place of all
    /// Still being put together, as with accents or from a list; replaces what was said before, and ends with on_text or "".
    std::function<void(const std::string& text)> on_compose;
    std::function<void()> on_done;                        ///< Enter, or Done on the screen
    std::function<Written_Text()> written;
};

void Start_Typing(Typing typing); ///< brings up the keyboard of a phone
void Stop_Typing();
bool Is_Typing();
Written_Text Get_Written(); ///< on the field that is typed for

/// What the window or a test reports.
void Report_Text(const std::string& text);
void Report_Erase();
void Report_Select_All();
void Report_Composed(const std::string& text);
void Report_Typing_Done();
