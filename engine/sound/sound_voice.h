#pragma once
#include "engine/sound/sound_bank.h"
#include "engine/sound/sound_source.h"

class Heard_Voice;

/// One sound while it plays. Source and device share it.
struct Sound_Voice
{
    const Sound* sound;
    Sound_Group group;
    bool loop;
    float pitch = 1, volume = 1; ///< volume is 0 while muted
    double position = 0;         ///< seconds from the start of the sound
    bool is_new = true;          ///< starts to move with the next frame
    bool paused = false;
    bool over = false;      ///< reached its end; the last moment may still be on its way to the ear
    float fade = 1;         ///< a stopped sound fades quickly, so that it doesn't crack
    bool stopped = false;
    std::unique_ptr<Heard_Voice> heard; ///< only with an audio device
};
