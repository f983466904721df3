#include "game/props/household/doors/multi_door_anim_click.h"

REGISTER_COMPONENT(Multi_Door_Anim_Click)

float Multi_Door_Anim_Click::Play_Leaf(const std::string& clip, bool is_Loop)
{
    float longest = 0;
    for (auto& leaf : doorAnims) {
        if (!leaf) continue;
        longest = std::max(longest, leaf->Length_Of(clip));
        leaf->Play(clip, is_Loop);
    }
    return longest;
}
