#pragma once
#include "game/props/salon/drag_anim_object.h"

/// Brushes the teeth of whoever has it at the mouth: they show them meanwhile.
class Toothbrush_Controller : public Drag_Anim_Object
{
public:
    Toothbrush_Controller() { m_Works_On = Head_Area::Mouth; }

    CONTENT_FIELDS(Drag_Anim_Object)

protected:
    void Touch(Tile_Character& who, bool is_touched) override;
};
