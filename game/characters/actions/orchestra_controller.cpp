#include "game/characters/actions/orchestra_controller.h"

REGISTER_COMPONENT(Orchestra_Controller)

void Orchestra_Controller::Create()
{
    Instance = *this;
    m_Players.assign(m_Audio_Sources.size(), 0);
}

bool Orchestra_Controller::Is_Heard(int musical_id) const
{
    return size_t(musical_id) < m_Tracks.size() && !m_Tracks[size_t(musical_id)].Is_Muted();
}

void Orchestra_Controller::Play_Sound(int musical_id, bool is_play)
{
    m_Players[size_t(musical_id)] += is_play ? 1 : -1;
    if (std::ranges::count(m_Players, 0) == std::ssize(m_Players)) return End();
    bool begins = m_Tracks.empty();
    m_Tracks.resize(m_Players.size());
    for (size_t i = 0; i < m_Tracks.size(); ++i) {
        m_Tracks[i].Set_Muted(m_Players[i] == 0);
        if (begins) m_Tracks[i].Play(m_Audio_Sources[i], true);
    }
    m_Other_Music.Set(true);
}

void Orchestra_Controller::End()
{
    m_Tracks.clear();
    m_Other_Music.Set(false);
}

bool Orchestra_Part::Play(int musical_id)
{
    Stop();
    auto* orchestra = Orchestra_Controller::Instance.Get();
    if (!orchestra || size_t(musical_id) >= orchestra->m_Players.size()) return false;
    m_Orchestra = *orchestra;
    m_Musical_ID = musical_id;
    orchestra->Play_Sound(musical_id, true);
    return true;
}

void Orchestra_Part::Stop()
{
    if (m_Orchestra) m_Orchestra->Play_Sound(m_Musical_ID, false);
    m_Orchestra = nullptr;
}
