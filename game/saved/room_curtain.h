#pragma once
#include "game/core/place_keys.h"

#include <functional>

/// Who covers the screen until a room is ready. Without one, it begins as soon as everything is there.
class Room_Curtain
{
public:
    virtual ~Room_Curtain() = default;
    virtual void Room_Is_Coming(float part) = 0;                                   ///< so much of it is there
    virtual void Room_Is_Ready(Type_Scene room, std::function<void()> begins) = 0; ///< runs `begins` when it is seen

    static inline Room_Curtain* s_Instance = nullptr;
};
