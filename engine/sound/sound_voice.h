#pragma once
#include "engine/sound/sound_bank.h"
#include "engine/sound/sound_source.h"

class Heard_Voice;

/// One sound while it plays. Its source and the device share it; it stops when the source lets go, except a one-shot.
struct Sound_Voice
{
    Sound* sound;
    Sound_Group group;
    bool loop;
    bool is_one_shot = false;
    int update = 0;       ///< in which it began; music that began together is heard together
    bool is_late = false; ///< its file is on the way
    float pitch = 1, volume = 1; ///< volume is 0 while muted
    double position = 0;         ///< seconds from the start of the sound
    float fade = 1;              ///< loops begin and stopped sounds end softly, so that nothing cracks
    bool is_new = true;          ///< begins to move with the next frame
    bool paused = false, stopped = false;
    bool over = false;                  ///< reached its end; the last moment may still be on its way to the ear
    std::unique_ptr<Heard_Voice> heard; ///< only with an audio device
};
