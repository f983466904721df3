#include "game/props/salon/toothbrush_controller.h"

REGISTER_COMPONENT(Toothbrush_Controller)

void Toothbrush_Controller::Touch(Tile_Character& who, bool is_touched)
{
    if (who.Check_Is_Lie()) return;
    if (is_touched) who.Get_Rig().Set_Slot_Picture("mouth", "mouth_grr");
    else who.Update_Anim_Character();
}
