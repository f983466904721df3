#include "engine/sound/fill_buffer.h"

void Fill_Buffer(ALuint buffer, int channels, const int16_t* samples, int64_t frames, int rate)
{
    alBufferData(buffer, channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples, ALsizei(frames * channels * 2), rate);
}
