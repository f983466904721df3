#include "game/objects/movables/auto_rotate_object.h"

REGISTER_COMPONENT(AutoRotateObject)

/// A picture that turns by itself keeps the angle that the whole thing had, which stands up at once.
void AutoRotateObject::Play_Holding_Event()
{
    if (m_Sprite_Rotate) {
        float angle = m_Sprite_Rotate->Angle();
        Get_Base_Object().Get_Wrapper()->Set_Local_Angle(0);
        m_Sprite_Rotate->Set_Angle(angle);
    }
    Turn(m_Rotation);
}

void AutoRotateObject::Turn(float degrees)
{
    Node& turned = m_Sprite_Rotate ? *m_Sprite_Rotate : *Get_Base_Object().Get_Wrapper();
    turned.Set_Local_Angle(Signed_Angle(turned.Local_Angle()));
    m_Tween_Rotate_Object = Rotate_To(turned, degrees, m_Time, {.ease = Ease::Linear});
}
