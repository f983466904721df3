#pragma once
#include "game/objects/doors/door_anim_click.h"

/// Its lamps shine on what is in it while it is shut.
class Sterilization_Cabinet_Door : public Door_Anim_Click
{
public:
    std::vector<Ref<Node>> m_Light_Objects;

    CONTENT_FIELDS(Door_Anim_Click, m_Light_Objects)

protected:
    void Active_Light(bool is_open) override;

private:
    Tween m_Tween_Delay;
};
