#include "game/hidden_coins/coin_object_click.h"

#include "engine/content/fields.h"
#include "engine/time/tween.h"
#include "game/hidden_coins/coin_spawner.h"

REGISTER_COMPONENT(Coin_Object_Click)

/// Whoever told of the press still holds it: it goes a moment later, with its record.
bool Coin_Object_Click::On_Move_Object()
{
    if (m_Is_Collected || !Coin_Spawner::Instance) return false;
    m_Is_Collected = true;
    Coin_Spawner::Instance->Collect_Coin(Get_Node().Position(), false);
    Call_Later(*this, 0, [this] { Get_Base_Object().On_Destroy_Object(); });
    return false;
}
