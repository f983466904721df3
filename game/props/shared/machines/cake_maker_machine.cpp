#include "game/props/shared/machines/cake_maker_machine.h"

#include "engine/rig/clip_player.h"

REGISTER_COMPONENT(Cake_Maker_Machine)

void Cake_Maker_Machine::On_Button_OnClick(Type_Button_Maker button)
{
    switch (button) {
    case Type_Button_Maker::Start_Maker: return Start_Make_Cake();
    case Type_Button_Maker::Next_Vo_Banh: return m_Sprite_Vo_Banh->Step(1);
    case Type_Button_Maker::Prev_Vo_Banh: return m_Sprite_Vo_Banh->Step(-1);
    case Type_Button_Maker::Next_Nhan_Banh: return m_Sprite_Nhan_Banh->Step(1);
    case Type_Button_Maker::Prev_Nhan_Banh: return m_Sprite_Nhan_Banh->Step(-1);
    }
}

void Cake_Maker_Machine::Start_Make_Cake()
{
    Get_Component<Clip_Player>()->Play("touch", false);
    Make(m_Key_Spawner,
         int(m_Sprite_Vo_Banh->Get_Status()) * m_Sprite_Nhan_Banh->Get_State_Count() + int(m_Sprite_Nhan_Banh->Get_Status()));
}
