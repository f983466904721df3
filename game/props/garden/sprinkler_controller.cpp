#include "game/props/garden/sprinkler_controller.h"

#include "game/objects/object_motion.h"

REGISTER_COMPONENT(Sprinkler_Controller)

void Sprinkler_Controller::Start_Water(uint32_t watered, std::function<void()> when_it_pours)
{
    if (m_Is_Pouring && when_it_pours) when_it_pours();
    m_All_Watered[watered] = std::move(when_it_pours);
    if (m_All_Watered.size() > 1) return;
    Get_Base_Object().Get_Motion().Play_Anim_Rotation(m_Angle, m_Speed, [this] {
        m_Is_Pouring = true;
        if (m_Water_FX) m_Water_FX->Stop();
        m_Water_FX = Show_Effect("Water_Tree", m_Holder_Effect ? m_Holder_Effect.Position() : Get_Node().Position(), 1, &Get_Node());
        for (auto& [id, pour] : m_All_Watered)
            if (pour) pour();
    });
    m_AudioSource.Play("Watering", true);
}

void Sprinkler_Controller::Stop_Water(uint32_t watered)
{
    if (!m_All_Watered.erase(watered) || !m_All_Watered.empty()) return;
    m_Is_Pouring = false;
    if (m_Water_FX) m_Water_FX->Stop();
    m_AudioSource.Stop();
    Get_Base_Object().Get_Motion().Play_Anim_Rotation(0, m_Speed);
}
