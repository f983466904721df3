#include "game/props/shared/doors/door_anim_chest_click.h"

REGISTER_COMPONENT(Door_Anim_Chest_Click)

void Door_Anim_Chest_Click::Init_Create_Data()
{
    m_Is_Filled = true;
    Show_Things();
}

void Door_Anim_Chest_Click::On_Ready_Update_UI(bool is_from_click)
{
    Door_Anim_Click::On_Ready_Update_UI(is_from_click);
    m_Tween_Delay_Change_Sorting_Order_Layer.Kill();
    if (!is_from_click) return Show_Things();
    constexpr float come = 0.125f, go = 0.25f;
    float delay = Get_Status() == Status_Object::On ? come : go;
    m_Tween_Delay_Change_Sorting_Order_Layer = Call_Later(*this, delay, [this] { Show_Things(); });
}

void Door_Anim_Chest_Click::Show_Things()
{
    if (m_Is_Filled) Get_Base_Object().Set_Shut_By(*this, Get_Status() != Status_Object::On, true);
}
