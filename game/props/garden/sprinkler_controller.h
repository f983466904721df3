#pragma once
#include "engine/draw/particles.h"
#include "engine/sound/sound_source.h"
#include "game/objects/object_companion.h"

/// A watering can: it tilts and pours over what it is held above.
class Sprinkler_Controller : public Object_Companion
{
public:
    float m_Angle = 20, m_Speed = 50; ///< degrees, and degrees a second
    Mark m_Holder_Effect;             ///< where the water comes out

    CONTENT_FIELDS(Object_Companion, m_Angle, m_Speed, m_Holder_Effect)

    void Start_Water(uint32_t watered, std::function<void()> when_it_pours);
    void Stop_Water(uint32_t watered); ///< nothing when it has gone on to another one
    void Disable() override { m_AudioSource.Stop(); }

private:
    uint32_t m_ID_Tree = 0;
    Ref<Particles> m_Water_FX;
    Sound_Source m_AudioSource;
};
