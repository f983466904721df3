#include "game/objects/movables/auto_rotate_object.h"

REGISTER_COMPONENT(AutoRotateObject)

/// A picture that turns by itself keeps the angle that the whole thing had, which stands up at once.
void AutoRotateObject::Play_Holding_Event()
{
    Keep_At_Finger();
    if (m_Sprite_Rotate) {
        float angle = m_Sprite_Rotate->Angle();
        Get_Base_Object().Get_Wrapper()->Set_Local_Angle(0);
        m_Sprite_Rotate->Set_Angle(angle);
    }
    Turn(m_Rotation);
}

void AutoRotateObject::Play_Drop_Event()
{
    Stand_On_Foot();
    Turn(0);
}

void AutoRotateObject::Keep_At_Finger()
{
    if (!m_Middle) m_Middle = Get_Middle();
}

/// At once: where its foot is tells where it lands, and in front of what.
void AutoRotateObject::Stand_On_Foot()
{
    m_Middle.reset();
    Get_Node().Set_Local_Position({});
}

/// It turns about its foot; while the finger has its middle, that stays there.
void AutoRotateObject::Turn(float degrees)
{
    Node& turned = m_Sprite_Rotate ? *m_Sprite_Rotate : *Get_Base_Object().Get_Wrapper();
    const float from = Signed_Angle(turned.Local_Angle());
    m_Tween_Rotate_Object = Tween_Value(turned, from, degrees, m_Time, [this, &turned](float angle) {
        turned.Set_Local_Angle(angle);
        if (m_Middle && !m_Sprite_Rotate) Get_Node().Set_Position(Get_Node().Position() + *m_Middle - Get_Middle());
    }, {.ease = Ease::Linear});
}
