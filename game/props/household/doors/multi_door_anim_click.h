#pragma once
#include "game/objects/doors/door_anim_click.h"

/// A door of several leaves that move together, each by its own clips.
class Multi_Door_Anim_Click : public Door_Anim_Click
{
public:
    std::vector<Ref<Clip_Player>> doorAnims;

    CONTENT_FIELDS(Door_Anim_Click, doorAnims)

protected:
    float Play_Leaf(const std::string& clip, bool is_Loop) override; ///< the slowest says how long it takes
};
