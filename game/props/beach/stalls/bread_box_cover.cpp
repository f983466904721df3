#include "game/props/beach/stalls/bread_box_cover.h"

#include "game/props/shared/spawning/drag_object_spawner.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Hide_Inside_Box)

void Hide_Inside_Box::On_Ready_Update_UI(bool is_from_click)
{
    Base_Click::On_Ready_Update_UI(is_from_click);
    bool is_open = Get_Status() == Status_Object::On;
    auto* spawner = Get_Component<Drag_Object_Spawner>();
    if (spawner && (is_open || !is_from_click)) spawner->Set_Lock_Spawn(!is_open);
    if (!m_Sprite) return;
    Vec2 place{is_open ? 0 : m_Move_Distance, 0};
    m_Tween.Kill();
    if (!is_from_click) return m_Sprite->Set_Local_Position(place);
    Play_Sound(m_Sound_Name);
    m_Tween = Move_Local(*m_Sprite, place, 0.5f, {.on_complete = [=] {
        if (spawner) spawner->Set_Lock_Spawn(!is_open);
    }});
}
