#include "game/props/shared/spawning/spawn_object_controller.h"

#include "engine/time/clock.h"
#include "game/props/shared/spawning/spawn_piece.h"

REGISTER_COMPONENT(Spawn_Object_Controller)
REGISTER_COMPONENT(Toilet_Paper_Box)

void Spawn_Object_Controller::On_Item_Click()
{
    if (m_Is_Lock_Clicks || !m_Key_Spawner) return;
    Press(m_Sound_Name);
    Vec2 from = m_Position_Move_Object ? m_Position_Move_Object.Position() : Get_Base_Object().Get_Pos_Cent();
    from.x += Random_Float(-m_Spread, m_Spread);
    Base_Object* holder = m_Has_Target_Drop_Move ? m_Target_Drop_Move.Get() : nullptr;
    Vec2 end = m_Pos_Target_Drop ? Vec2{from.x, m_Pos_Target_Drop.Position().y} : from;
    if (holder) end = holder->Get_Pos_Drop_X(from.x);
    if (Spawn_Piece(*m_Key_Spawner, 0, from, holder, end)) Call_All(m_OnClick);
    else Refuse(Get_Base_Object());
}

void Toilet_Paper_Box::On_Item_Click()
{
    if (Get_Base_Object().Is_Has_Child()) Spawn_Object_Controller::On_Item_Click();
}

void Toilet_Paper_Box::Contents_Changed()
{
    bool has_roll = Get_Base_Object().Get_Child_Count() > 0;
    Get_Base_Object().Show_Status(has_roll ? Status_Object::On : Status_Object::Off);
}
