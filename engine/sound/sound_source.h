#pragma once
#include <memory>
#include <string>
#include <string_view>

enum class Sound_Group { Music, Effects };

struct Sound_Voice;

/// Something that sounds: a clock, a character, the music. It plays one named sound at a time; a component simply owns
/// one. When the source goes, its sound ends. All of it behaves the same without an audio device, only nothing is
/// heard. An unknown name is silence and one log line.
class Sound_Source
{
public:
    explicit Sound_Source(Sound_Group group = Sound_Group::Effects) : m_Group(group) {}
    Sound_Source(Sound_Source&&) = default;
    Sound_Source& operator=(Sound_Source&&) = default;

    /// In place of what it plays now, at full volume. An unknown name changes nothing and gives false.
    bool Play(std::string_view name, bool loop = false);
    /// Starts its own sound: the one given to Set_Clip or last played.
    bool Play();
    void Set_Clip(std::string_view name, bool loop);

    /// Over everything else, as often as asked, to its end: Stop doesn't reach it.
    void Play_One_Shot(std::string_view name) const;

    void Stop() { m_Voice.reset(); }
    void Pause();
    void Resume();
    bool Is_Playing() const;    ///< false while paused
    float Get_Position() const; ///< seconds from the start of the sound, 0 when nothing plays

    void Set_Volume(float volume); ///< 0 to 1, until the next Play
    float Get_Volume() const { return m_Volume; }
    /// Runs on unheard; stays through the next Play.
    void Set_Muted(bool muted);
    bool Is_Muted() const { return m_Muted; }

private:
    Sound_Group m_Group;
    std::string m_Clip;
    bool m_Loop = false, m_Muted = false;
    float m_Volume = 1;
    std::shared_ptr<Sound_Voice> m_Voice; ///< plays as long as this holds it
};
