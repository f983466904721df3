#include "engine/sound/fill_buffer.h"

#include <emscripten.h>

// Music goes through a few buffers again and again. A browser would make each of them anew, and keep the old ones for minutes.
EM_JS(bool, Fill_Again, (ALuint buffer, int channels, const int16_t* samples, int frames, int rate), {
    const kept = AL.buffers[buffer].audioBuf;
    if (kept?.numberOfChannels !== channels || kept.length !== frames || kept.sampleRate !== rate) return false;
    for (let channel = 0; channel < channels; ++channel) {
        const to = kept.getChannelData(channel);
        for (let frame = 0, from = samples / 2 + channel; frame < frames; ++frame, from += channels) to[frame] = HEAP16[from] / 32768;
    }
    return true;
});

void Fill_Buffer(ALuint buffer, int channels, const int16_t* samples, int64_t frames, int rate)
{
    if (Fill_Again(buffer, channels, samples, int(frames), rate)) return;
    alBufferData(buffer, channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples, ALsizei(frames * channels * 2), rate);
}
