#pragma once
#include "game/core/place_keys.h"

#include <functional>

/// How the player gets from one place to another.
struct Way_There
{
    Type_Action_Change_Scene action;    ///< stored, so that the next place knows where they come from
    bool is_with_ad = true;             ///< first, or at the end of loading, as remote settings say
    float until_ad = 0;                 ///< seconds of the old place that are still seen, such as the view moving closer
    float until_gone = 0;               ///< seconds of the loading picture before the old place goes
    std::function<void()> on_leave{};   ///< nothing holds them up any more, and the loading picture comes
    std::function<void()> on_refused{}; ///< there is no such place: all is as it was
};

/// The one way to another place. From now until it is there, or refused, buttons do nothing, and a second request is
/// ignored: the answer is false. An advertisement whose answer comes when another place is there already changes nothing.
bool Travel(Type_Scene to, Way_There way);

/// From a house to the town map, now and then after the question how the player likes the game. `on_leave` as above.
void Change_Scene_From_House_To_Home(std::function<void()> on_leave);

class Base_UI;
/// An advertisement around something that opens or closes within a place. `then` is called once: now, or after it, but
/// never when the screen has gone meanwhile. The loading picture can cover it.
void Show_Ad_Around(Base_UI& screen, bool is_covered, std::function<void()> then);
