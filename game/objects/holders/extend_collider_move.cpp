#include "game/objects/holders/extend_collider_move.h"

#include "game/core/root_global.h"
#include "game/objects/collider_drag_object.h"

REGISTER_COMPONENT(Extend_Collider_Move)

void Extend_Collider_Move::First_Frame()
{
    if (!m_Collider_Can_Move) return;
    auto& touched = m_Collider_Can_Move->Get_Node().Add<Collider_Drag_Object>();
    touched.m_Collider = m_Collider_Can_Move;
    touched.m_Base_Object = Get_Base_Object();
    m_Collider_Can_Move->m_Layers = Outline_Of::Touch;
    m_Collider_Can_Move->Set_Enabled(false);
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(*this, [this](bool is_dragging) {
        if (m_Collider_Can_Move) m_Collider_Can_Move->Set_Enabled(is_dragging);
    });
}
