#include "game/hidden_coins/coin_object_click.h"

#include "engine/content/fields.h"
#include "engine/time/tween.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/saved/saved_world.h"

REGISTER_COMPONENT(Coin_Object_Click)

/// Whoever told of the press still holds it. A moment later it goes and is paid at once: neither is ever stored alone.
bool Coin_Object_Click::On_Move_Object()
{
    if (std::exchange(m_Is_Collected, true)) return false;
    Call_Later(*this, 0, [this] {
        Saved_World::Together together;
        Pay();
        Get_Base_Object().On_Destroy_Object();
    });
    return false;
}

void Coin_Object_Click::Pay()
{
    if (Coin_Spawner::Instance) Coin_Spawner::Instance->Collect_Coin(Get_Node().Position(), false);
}
