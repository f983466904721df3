#pragma once
#include <cstdint>
#include <memory>
#include <string>

struct OggVorbis_File;

/// Reads an Ogg Vorbis file from anywhere in it.
class Sound_File
{
public:
    explicit Sound_File(const std::string& path);
    ~Sound_File();

    explicit operator bool() const { return m_File != nullptr; }
    int Channels() const { return m_Channels; }
    int Rate() const { return m_Rate; }
    int64_t Frames() const { return m_Frames; }

    void Seek(int64_t frame);
    /// Fills `out` with interleaved samples; fewer frames than asked only at the end.
    int64_t Read(int16_t* out, int64_t frames);

private:
    std::unique_ptr<OggVorbis_File> m_File;
    int m_Channels = 0, m_Rate = 0;
    int64_t m_Frames = 0;
};
