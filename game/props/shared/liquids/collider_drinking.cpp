#include "game/props/shared/liquids/collider_drinking.h"

#include "game/characters/people_in_room.h"
#include "game/characters/tile_character.h"
#include "game/props/shared/liquids/bottle_controller.h"
#include "game/props/shared/liquids/fill_water.h"

void Collider_Drinking::Play_Moving_Event() { m_Watching = Start_Routine(*this, Watch()); }

/// Whoever takes it in the hand drinks the rest.
void Collider_Drinking::Play_Drop_Event()
{
    m_Watching.Stop();
    Meet(nullptr);
}

Tile_Character* Collider_Drinking::Find_Mouth() const
{
    if (!People_In_Room::Instance) return nullptr;
    for (auto& who : People_In_Room::Instance->Get_All_Character())
        if (who && who->Get_Node().Is_Active() && who->Check_Is_At_Mouth(Get_Base_Object())) return who.Get();
    return nullptr;
}

Routine Collider_Drinking::Watch()
{
    while (true) {
        Tile_Character* who = Find_Mouth();
        if (m_Who != who) Meet(who);
        co_await Next_Frame{};
    }
}

void Collider_Drinking::Meet(Tile_Character* who)
{
    auto& vessel = *Get_Component<Fill_Water>();
    if (m_Who && vessel.Get_Is_Can_Eat()) vessel.Stop_Drink();
    m_Who = who;
    if (who && vessel.Get_Is_Can_Eat()) vessel.Drink_Towards(who->Get_Rig().Point(Rig_Point::Mouth));
}
