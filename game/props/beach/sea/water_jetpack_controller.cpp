#include "game/props/beach/sea/water_jetpack_controller.h"

#include "engine/draw/camera.h"
#include "game/props/beach/sea/pool_controller.h"

REGISTER_COMPONENT(Water_Jetpack_Controller)
REGISTER_COMPONENT(Water_Jetpack_Board_Controller)

void Water_Jetpack_Controller::On_Ready_Update_UI(bool is_from_click)
{
    Base_Multi_State_On_Click::On_Ready_Update_UI(is_from_click);
    if (Get_Status() == Status_Object::On) {
        m_AudioSource.Play(m_Sound_Loop, true);
        m_Effects.Start(m_Type_Effect, m_Effect_Positions, Get_Node());
    } else {
        m_AudioSource.Stop();
        m_Effects.Stop();
    }
}

Vec2 Water_Jetpack_Controller::Limit_Drag(Vec2 point) const
{
    auto* sea = Pool_Controller::Instance.Get();
    if (!sea) return point;
    float left = sea->m_Sea_Limit_Position_Left.Position().x, right = sea->m_Sea_Limit_Position_Right.Position().x;
    float low = sea->Get_Surface() - 0.3f, high = Camera::Main()->View().max.y - Get_Base_Object().Get_Height_Include_Child();
    return {std::clamp(point.x, left, std::max(left, right)), std::clamp(point.y, low, std::max(low, high))};
}

void Water_Jetpack_Board_Controller::Contents_Changed()
{
    Base_Object* jetpack = Get_Base_Object().Get_Obj_Parent();
    bool has_rider = !Get_Base_Object().Get_All_Character().empty();
    if (auto* engine = jetpack ? jetpack->Get_Component<Water_Jetpack_Controller>() : nullptr) engine->Set_Has_Rider(has_rider);
}
