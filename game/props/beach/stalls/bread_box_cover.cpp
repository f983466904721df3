#include "game/props/beach/stalls/bread_box_cover.h"

#include "game/props/household/spawning/drag_object_spawner.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Hide_Inside_Box)

void Hide_Inside_Box::On_Ready_Update_UI(bool is_From_Click)
{
    Base_Click::On_Ready_Update_UI(is_From_Click);
    bool is_Open = Get_Status() == Status_Object::On;
    auto* spawner = Get_Component<Drag_Object_Spawner>();
    if (spawner && (is_Open || !is_From_Click)) spawner->Set_Lock_Spawn(!is_Open);
    if (!m_Sprite) return;
    Vec2 place{is_Open ? 0 : m_Move_Distance, 0};
    m_Tween.Kill();
    if (!is_From_Click) return m_Sprite->Set_Local_Position(place);
    Play_Sound(m_Sound_Name);
    m_Tween = Move_Local(*m_Sprite, place, 0.5f, {.on_complete = [=] {
        if (spawner) spawner->Set_Lock_Spawn(!is_Open);
    }});
}
