#include "game/props/shared/liquids/shower_controller.h"

#include "game/drag/base_drag_and_drop.h"
#include "game/props/shared/liquids/bathtub_controller.h"

REGISTER_COMPONENT(Shower_Controller)

void Shower_Controller::On_Item_Click()
{
    if (!m_Plug || !m_Plug->Contains(Base_Drag_And_Drop::Instance->Get_Pos_Mouse())) return WaterTap_Controller::On_Item_Click();
    if (m_Is_Lock_Clicks || !m_Bathtub_Controller) return;
    Press();
    m_Bathtub_Controller->Start_Fill_Down_Water();
}

void Shower_Controller::On_Ready_Update_UI(bool is_from_click)
{
    WaterTap_Controller::On_Ready_Update_UI(is_from_click);
    bool runs = Get_Status() == Status_Object::On;
    if (runs) m_Spray = Start_Effect(is_from_click);
    else Stop_Effect();
    Fall_Into_Tub();

    // It takes a moment until water reaches the tub, and until the last drops have.
    m_Tween_Delay_Bathtub.Kill();
    if (runs || is_from_click)
        m_Tween_Delay_Bathtub = Call_Later(*this, runs ? 1 : 0.5f, [this, runs] {
            if (!m_Bathtub_Controller) return;
            if (runs) m_Bathtub_Controller->Start_Fill_Up_Water();
            else m_Bathtub_Controller->Stop_Fill_Down_Water();
        }, Follows::Real_Time);
}

void Shower_Controller::Set_Bathtub(Bathtub_Controller& tub)
{
    m_Bathtub_Controller = tub;
    Fall_Into_Tub();
}

void Shower_Controller::Fall_Into_Tub()
{
    if (m_Spray && m_Bathtub_Controller) m_Bathtub_Controller->Put_Behind_Curtain(*m_Spray);
}

void Shower_Controller::Turn_Off()
{
    if (Get_Status() == Status_Object::On) Set_Status_Object(Status_Object::Off);
    m_Tween_Delay_Bathtub.Kill();
}
