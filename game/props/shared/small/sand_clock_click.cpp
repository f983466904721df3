#include "game/props/shared/small/sand_clock_click.h"

#include "engine/rig/clip_player.h"

REGISTER_COMPONENT(Sand_Clock_Click)

void Sand_Clock_Click::On_Item_Click()
{
    if (m_Is_Lock_Clicks) return;
    Update_Status_Lock_Click();
    m_AudioSource.Play(m_Sound_Name, false);
    auto& rig = *Get_Component<Clip_Player>();
    rig.Play("touch", false).on_complete = [this, &rig] {
        rig.Play("idle", true);
        m_AudioSource.Stop();
    };
}
