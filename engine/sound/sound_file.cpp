#include "engine/sound/sound_file.h"

#include <vorbis/vorbisfile.h>

Sound_File::Sound_File(const std::string& path) : m_File(new OggVorbis_File)
{
    if (ov_fopen(path.c_str(), m_File.get()) != 0) {
        m_File.reset();
        return;
    }
    const vorbis_info* info = ov_info(m_File.get(), -1);
    m_Channels = info->channels;
    m_Rate = int(info->rate);
    m_Frames = ov_pcm_total(m_File.get(), -1);
}

Sound_File::~Sound_File()
{
    if (m_File) ov_clear(m_File.get());
}

void Sound_File::Seek(int64_t frame) { ov_pcm_seek(m_File.get(), frame); }

int64_t Sound_File::Read(int16_t* out, int64_t frames)
{
    int64_t done = 0;
    while (done < frames) {
        int part = 0;
        long bytes = ov_read(m_File.get(), reinterpret_cast<char*>(out + done * m_Channels), int((frames - done) * m_Channels * 2), 0, 2, 1,
                             &part);
        if (bytes == OV_HOLE) continue;
        if (bytes <= 0) break;
        done += bytes / 2 / m_Channels;
    }
    return done;
}
