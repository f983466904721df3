#include "game/props/school/classroom/sterilization_cabinet_door.h"

REGISTER_COMPONENT(Sterilization_Cabinet_Door)

void Sterilization_Cabinet_Door::Active_Light(bool is_open)
{
    if (!is_open && m_Tween_Delay.Is_Running()) return;
    m_Tween_Delay = Call_Later(*this, is_open ? 0 : 0.5f, [this, is_open] {
        for (auto& light : m_Light_Objects) light->Set_Active(!is_open);
    });
}
