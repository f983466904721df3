#include "game/props/shared/machines/effect_button_controller.h"

REGISTER_COMPONENT(Effect_Button_Controller)

void Effect_Spots::Start(std::string_view effect, const std::vector<Mark>& spots, Node& parent, bool is_lasting)
{
    m_Effects.resize(spots.size());
    for (size_t i = 0; i < spots.size(); ++i) {
        if (m_Effects[i] && m_Effects[i]->Is_Playing()) continue;
        m_Effects[i] = Show_Effect(effect, spots[i].Position(), 1, &parent);
        if (is_lasting) m_Effects[i]->Set_Looping(true);
    }
}

void Effect_Spots::Stop()
{
    for (auto& effect : m_Effects)
        if (effect) effect->Stop();
}

bool Effect_Spots::Is_Any_Alive() const
{
    return std::ranges::any_of(m_Effects, [](auto& effect) { return effect && effect->Is_Alive(); });
}

void Effect_Button_Controller::On_Item_Click()
{
    if (m_Is_Auto_Off && m_Effects.Is_Any_Alive()) return;
    m_Is_Running = m_Is_Auto_Off || !m_Is_Running;
    if (m_Is_Running) m_Effects.Start(m_Type_Effect, m_Effect_Positions, Get_Node(), !m_Is_Auto_Off);
    else m_Effects.Stop();
}
