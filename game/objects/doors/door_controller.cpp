#include "game/objects/doors/door_controller.h"

#include "game/flow/sound_manager.h"

REGISTER_COMPONENT(Door_Controller)

void Door_Controller::Move_To_Other_End()
{
    if (m_Type_Door_Slide == Type_Direction::None) return;
    Base_Object& door = Get_Base_Object();
    Node& wrapper = *door.Get_Wrapper();
    Vec2 place = wrapper.Local_Position();
    auto distance = [&](Vec2 end) { return std::abs(Get_Is_Sideways() ? place.x - end.x : place.y - end.y); };
    if (m_Tween_Move.Is_Running()) m_Is_To_Max = !m_Is_To_Max;
    else {
        m_Is_To_Max = distance(m_Min_Pos) < distance(m_Max_Pos);
        m_Takes_Things = door.m_Is_Has_Children;
    }
    m_Tween_Move.Kill();
    door.m_Is_Has_Children = false;

    Vec2 end = m_Is_To_Max ? m_Max_Pos : m_Min_Pos;
    float duration = distance(end) / m_Speed_Slide;
    Tween_Settings settings{.on_complete = [this] {
        End_Slide();
        if (!m_Is_Mute_Sound && SoundManager::Instance)
            SoundManager::Instance->PlaySound(Get_Is_Sideways() ? "Slide Closet" : "Slide Window Close");
    }};
    m_Tween_Move = Get_Is_Sideways() ? Move_Local_X(wrapper, end.x, duration, settings) : Move_Local_Y(wrapper, end.y, duration, settings);
}

void Door_Controller::End_Slide()
{
    Base_Object& door = Get_Base_Object();
    door.m_Is_Has_Children = m_Takes_Things;
    door.Save_Data();
}

void Door_Controller::Disable()
{
    if (!m_Tween_Move.Is_Running()) return;
    m_Tween_Move.Kill();
    Get_Base_Object().Get_Wrapper()->Set_Local_Position(m_Is_To_Max ? m_Max_Pos : m_Min_Pos);
    End_Slide();
}
