#pragma once
#include "engine/draw/particles.h"
#include "engine/sound/sound_source.h"
#include "game/objects/object_companion.h"

/// A watering can: it tilts and pours over all that it is held above.
class Sprinkler_Controller : public Object_Companion
{
public:
    float m_Angle = 20, m_Speed = 50; ///< degrees, and degrees a second
    Mark m_Holder_Effect;             ///< where the water comes out

    CONTENT_FIELDS(Object_Companion, m_Angle, m_Speed, m_Holder_Effect)

    void Start_Water(uint32_t watered, std::function<void()> when_it_pours);
    void Stop_Water(uint32_t watered); ///< it pours on while another one is below it
    void Disable() override { m_AudioSource.Stop(); }

private:
    std::map<uint32_t, std::function<void()>> m_All_Watered;
    bool m_Is_Pouring = false;
    Ref<Particles> m_Water_FX;
    Sound_Source m_AudioSource;
};
