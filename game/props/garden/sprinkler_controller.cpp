#include "game/props/garden/sprinkler_controller.h"

REGISTER_COMPONENT(Sprinkler_Controller)

void Sprinkler_Controller::Start_Water(uint32_t watered, std::function<void()> when_it_pours)
{
    m_ID_Tree = watered;
    Get_Base_Object().Play_Anim_Rotation(m_Angle, m_Speed, [this, when_it_pours = std::move(when_it_pours)] {
        if (m_Water_FX) m_Water_FX->Stop();
        m_Water_FX = Show_Effect("Water_Tree", m_Holder_Effect ? m_Holder_Effect.Position() : Get_Node().Position(), 1, &Get_Node());
        if (when_it_pours) when_it_pours();
    });
    m_AudioSource.Play("Watering", true);
}

void Sprinkler_Controller::Stop_Water(uint32_t watered)
{
    if (watered != m_ID_Tree) return;
    m_ID_Tree = 0;
    if (m_Water_FX) m_Water_FX->Stop();
    m_AudioSource.Stop();
    Get_Base_Object().Play_Anim_Rotation(0, m_Speed);
}
