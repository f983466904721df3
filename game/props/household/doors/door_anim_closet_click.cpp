#include "game/props/household/doors/door_anim_closet_click.h"

#include "game/objects/sorting_layer.h"

REGISTER_COMPONENT(Door_Anim_Closet_Click)
REGISTER_COMPONENT(Door_Prison_Anim_Click)

void Door_Anim_Closet_Click::On_Ready_Update_UI(bool is_From_Click)
{
    Door_Anim_Click::On_Ready_Update_UI(is_From_Click);
    m_Tween_Move.Kill();
    if (!m_Closet_Transform) return;
    bool is_Shut = Get_Status() == Status_Object::Off;
    m_Closet_Transform->Set_Local_Position(is_Shut ? m_Close_Position : m_Open_Position);
    m_Tween_Move = Move_Local(*m_Closet_Transform, is_Shut ? m_Open_Position : m_Close_Position, 1);
}

void Door_Prison_Anim_Click::On_Ready_Update_UI(bool is_From_Click)
{
    Door_Anim_Click::On_Ready_Update_UI(is_From_Click);
    const std::string& layer = Get_Status() == Status_Object::On ? openLayerName : closeLayerName;
    if (!layer.empty()) Get_Base_Object().Set_Sorting_Layer_Name(layer);
}
