#include "game/props/shared/small/camera_object_controller.h"

#include "engine/draw/particles.h"
#include "engine/time/clock.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(CameraObjectController)

void CameraObjectController::On_Item_Click()
{
    if (m_Is_Lock_Clicks) return;
    Update_Status_Lock_Click();
    if (Game_Time() - m_Last_Click_Time > 0.5) {
        Show_Effect("Camera_Flash", m_Flare_FX ? m_Flare_FX.Position() : Get_Node().Position());
        m_Last_Click_Time = Game_Time();
    }
    Play_Sound("Camera");
}
