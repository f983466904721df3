#include "game/objects/movables/drag_drop_check_object.h"

#include "game/core/root_global.h"
#include "game/objects/drag_service.h"

void Drag_Drop_Check_Object::First_Frame()
{
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(*this, [this](bool is_dragging) {
        bool was_held = m_Is_Holding_Item;
        m_Is_Holding_Item = is_dragging && Drag_Service::Get().Get_Target_Start_Move() == &Get_Base_Object();
        if (m_Is_Holding_Item) Play_Holding_Event();
        else if (was_held) Play_Drop_Event();
    });
    RootGlobal::Instance->m_Live_Data_Moving_Object.Listen(*this, [this](bool) {
        if (m_Is_Holding_Item) Play_Moving_Event();
    });
}

Vec2 Drag_Drop_Check_Object::Get_Middle() const { return Get_Base_Object().Get_Pos_Cent() - Get_Base_Object().Get_Wrapper()->Position(); }
