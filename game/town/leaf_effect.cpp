#include "game/town/leaf_effect.h"

#include "engine/time/clock.h"
#include "engine/time/tween.h"

REGISTER_COMPONENT(LeafEffect)

void LeafEffect::Create()
{
    for (auto& effect : effects) effect->Set_Active(false);
}

void LeafEffect::ShowNextEffect()
{
    constexpr float soonest = 1, latest = 2;
    if (m_Shown == effects.size()) return;
    effects[m_Shown++]->Set_Active(true);
    Call_Later(*this, Random_Float(soonest, latest), [this] { ShowNextEffect(); });
}
