#include "game/drag/ground_click.h"

#include "engine/draw/particles.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Ground_Click)

void Ground_Click::On_Item_Click()
{
    Play_Sound(m_Sound_Name);
    if (Base_Drag_And_Drop::Instance) Show_Effect(m_Effect, Base_Drag_And_Drop::Instance->Get_Pos_Mouse());
}
