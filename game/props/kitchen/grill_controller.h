#pragma once
#include "game/objects/doors/door_anim_click.h"

/// The door of an oven or a grill: shut, it cooks what is behind it.
class GrillController : public Door_Anim_Click
{
protected:
    void Anim_Open_Start() override;
    void Anim_Close_Done() override;
};
