#pragma once
#include "engine/sound/sound_voice.h"

#include <AL/al.h>
#include <AL/alc.h>

class Sound_File;

/// The audio device.
class Sound_Output
{
public:
    /// Null when there is no device.
    static std::unique_ptr<Sound_Output> Open();
    ~Sound_Output();

    bool Is_Connected() const;
    void Pause(bool paused);

    /// Brings what is heard of a voice up to date. Those that begin are only made ready.
    void Update(Sound_Voice& voice, float gain);
    /// Lets all that are ready begin in the same moment.
    void Start_Together();

private:
    Sound_Output(ALCdevice* device, ALCcontext* context) : m_Device(device), m_Context(context) {}
    ALuint Buffer_Of(const Sound& sound);

    ALCdevice* m_Device;
    ALCcontext* m_Context;
    std::map<const Sound*, ALuint> m_Buffers;
    std::vector<ALuint> m_Ready;
};

/// A voice as the audio device plays it. Must go before the device does.
class Heard_Voice
{
public:
    Heard_Voice(const Sound_Voice& voice, ALuint buffer); ///< music has no buffer of its own
    ~Heard_Voice();

    ALuint Source() const { return m_Source; }
    void Set_Gain(float gain);
    void Set_Paused(bool paused);
    /// Reads on in the music's file. True when the source ran dry and must be started again.
    bool Feed(bool loop);
    bool Is_Done() const;

private:
    bool Fill(ALuint buffer, bool loop);

    ALuint m_Source = 0;
    float m_Gain = -1;
    bool m_Paused = false, m_At_End = true;
    std::unique_ptr<Sound_File> m_Music;
    std::vector<ALuint> m_Free;
};
