#include "game/objects/doors/door_controller.h"

#include "game/objects/object_motion.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Door_Controller)

bool Door_Controller::On_Move_Object()
{
    m_Tween_Move.Kill();
    Get_Base_Object().Set_Shut_By(*this, false);
    return false;
}

void Door_Controller::Move_To_Other_End()
{
    if (m_Type_Door_Slide == Type_Direction::None) return;
    Base_Object& door = Get_Base_Object();
    door.Get_Motion().Stop_Reset_Position(); // after a tap it was on its way back to where it stood
    Node& wrapper = *door.Get_Wrapper();
    Vec2 place = wrapper.Local_Position();
    auto distance = [&](Vec2 end) { return std::abs(Get_Is_Sideways() ? place.x - end.x : place.y - end.y); };
    if (m_Tween_Move.Is_Running()) m_Is_To_Max = !m_Is_To_Max;
    else m_Is_To_Max = distance(m_Min_Pos) < distance(m_Max_Pos);
    door.Set_Shut_By(*this, true);

    Vec2 end = m_Is_To_Max ? m_Max_Pos : m_Min_Pos;
    constexpr float speed = 5;
    float duration = distance(end) / speed;
    // From now on it is remembered where it will arrive, whatever happens on its way.
    wrapper.Set_Local_Position(end);
    door.Save_Data();
    wrapper.Set_Local_Position(place);
    Tween_Settings settings{.on_complete = [this] {
        Get_Base_Object().Set_Shut_By(*this, false);
        if (!m_Is_Mute_Sound) Play_Sound(Get_Is_Sideways() ? "Slide Closet" : "Slide Window Close");
    }};
    m_Tween_Move = Get_Is_Sideways() ? Move_Local_X(wrapper, end.x, duration, settings) : Move_Local_Y(wrapper, end.y, duration, settings);
}
