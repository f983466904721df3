#pragma once
#include <AL/al.h>

#include <cstdint>

/// Frames hold a sample for each channel.
void Fill_Buffer(ALuint buffer, int channels, const int16_t* samples, int64_t frames, int rate);
