#include "game/props/beach/cloud_move.h"

#include "engine/draw/camera.h"
#include "engine/time/clock.h"

REGISTER_COMPONENT(Cloud_Move)

void Cloud_Move::Late()
{
    constexpr float units_a_second = 0.2f, round = 1.2f * Camera::View_Width;
    Node& wrapper = *Get_Base_Object().Get_Wrapper();
    wrapper.Set_Position({Camera::Main()->Get_Node().Position().x, wrapper.Position().y});
    for (auto& cloud : m_Clouds) {
        Vec2 place = cloud->Local_Position();
        place.x += units_a_second * Delta_Time();
        if (place.x > round / 2) place.x -= round; // it has left the view, and comes again from the left
        cloud->Set_Local_Position(place);
    }
}
