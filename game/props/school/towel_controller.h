#pragma once
#include "game/props/shared/small/multi_state_drag_drop_check_object.h"

class Outline;

/// A towel of the school: it is touched where each of its pictures is drawn.
class Towel_Controller : public Multi_State_Drag_Drop_Check_Object
{
public:
    Ref<Outline> m_Towel_Close_Collider, m_Towel_Open_Collider, m_Towel_Hang_Collider;

    CONTENT_FIELDS(Multi_State_Drag_Drop_Check_Object, m_Towel_Close_Collider, m_Towel_Open_Collider, m_Towel_Hang_Collider)

protected:
    void Set_State(State state) override;
};
