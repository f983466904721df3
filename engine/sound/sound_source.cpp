#include "engine/sound/sound_source.h"

#include "engine/base/log.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/sound_output.h"

bool Sound_Source::Play(std::string_view name, bool loop)
{
    Log_Debug("sound ", name);
    if (!Sound_Device::Instance) return false;
    auto voice = Sound_Device::Instance->Start(name, m_Group, loop);
    if (!voice) return false;
    Set_Clip(name, loop);
    m_Voice = std::move(voice);
    Set_Volume(1);
    return true;
}

bool Sound_Source::Play() { return !m_Clip.empty() && Play(std::string(m_Clip), m_Loop); }

void Sound_Source::Set_Clip(std::string_view name, bool loop)
{
    m_Clip = name;
    m_Loop = loop;
}

void Sound_Source::Play_One_Shot(std::string_view name) const
{
    Log_Debug("sound ", name);
    if (!Sound_Device::Instance) return;
    if (auto voice = Sound_Device::Instance->Start(name, m_Group, false)) {
        voice->is_one_shot = true;
        voice->volume = m_Muted ? 0 : m_Volume;
    }
}

void Sound_Source::Pause()
{
    if (m_Voice) m_Voice->paused = true;
}

void Sound_Source::Resume()
{
    if (m_Voice) m_Voice->paused = false;
}

bool Sound_Source::Is_Playing() const { return m_Voice && !m_Voice->over && !m_Voice->paused; }

float Sound_Source::Get_Position() const { return m_Voice && !m_Voice->over ? float(m_Voice->position) : 0; }

void Sound_Source::Set_Volume(float volume)
{
    m_Volume = volume;
    if (m_Voice) m_Voice->volume = m_Muted ? 0 : m_Volume;
}

void Sound_Source::Set_Muted(bool muted)
{
    m_Muted = muted;
    Set_Volume(m_Volume);
}
