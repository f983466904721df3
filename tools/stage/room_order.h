#pragma once
#include "engine/base/ref.h"
#include "engine/base/vec.h"
#include "engine/scene/component.h"

#include <map>
#include <string>
#include <vector>

class App;

/// What is drawn before what in the open room: the pictures of its things and people by name.
struct Drawn
{
    size_t place; ///< counted from the back
    std::string thing;
    Rect area;
    Ref<Component> picture;
};
using Room_Order = std::map<std::string, Drawn>;
Room_Order Get_Room_Order();

/// What was in front of something before and is behind it now, where the player sees that. The rooms are several looks at
/// each: what changes places between them moves by itself.
std::vector<std::string> Get_Swapped(const std::vector<Room_Order>& before, const std::vector<Room_Order>& after, App& app);
