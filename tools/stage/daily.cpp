#include "tools/stage/daily.h"

#include "game/characters/tile_character.h"
#include "game/core/kinds.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/missions/timer_manager.h"
#include "game/saved/data_global_manager.h"

static std::vector<Model_Key_Object> Get_All_With_Coins()
{
    if (!Coin_Spawner::Instance) return {}; // on the map
    auto all = Coin_Spawner::Instance->Get_All_Hiding();
    std::vector<Base_Object*> things;
    Node::Scene_Root().Collect(things);
    for (Base_Object* thing : things)
        if (thing->Get_Key().m_Type_Object == Kinds::Coin) all.push_back(thing->Get_Key());
    return all;
}

void Daily::Collect(Player& hand, int count)
{
    for (auto& key : Get_All_With_Coins()) {
        if (count == 0) return;
        int before = Count_Coins().purse;
        std::string thing = To_Text(key);
        if (!Target::Is_Alive(thing) || Target::Find(thing).Reachable_Part() < 0.3f) continue;
        try {
            hand.Press(thing);
            hand.Wait(0.3f); // held for a moment: a door doesn't lead away
            hand.Release();
        } catch (const Script_Failure&) {
            continue; // something is in the way
        }
        hand.Wait(0.5f);
        count -= Count_Coins().purse > before;
    }
    if (count > 0) throw Script_Failure("so many coins can't be reached: " + std::to_string(count) + " more");
}

std::string Daily::Fulfil(Player& hand)
{
    hand.Wait(2); // until those who jumped for joy stand still
    std::vector<Tile_Character*> people;
    std::vector<Base_Object*> things;
    Node::Scene_Root().Collect(people);
    Node::Scene_Root().Collect(things);
    for (Tile_Character* person : people) {
        const Model_Key_Object who = person->Get_Base_Object().Get_Key();
        const Data_Info_Mission* mission = Timer_Manager::Instance->Get_Data_Info_Mission_Character(who);
        auto wish = mission ? Data_Global_Manager::Instance->Get_Info_Mission(mission->m_Type_Mission)->m_Model_Key_Obj_Target
                            : std::nullopt;
        if (!wish || Target::Find(To_Text(who)).Reachable_Part() < 0.5f) continue;
        for (Base_Object* thing : things) {
            std::string what = To_Text(thing->Get_Key());
            if (thing->Get_Key().m_Type_Object != wish->m_Type_Object || Target::Find(what).Reachable_Part() < 0.3f) continue;
            if (mission->m_Type_Mission == Type_Mission::Eat_Noel_Cake && thing->Get_Key().m_Type_Sub_Object != wish->m_Type_Sub_Object)
                continue;
            int before = Count_Coins().wishes;
            Vec2 place{person->Get_Base_Object().Get_Pos_Foot().x,
                       person->Get_Rig().Point(mission->m_Wish == Wish::To_Eat ? Rig_Point::Mouth : Rig_Point::Head).y};
            hand.Press(what);
            hand.Wait(0.2f);
            hand.Move_To(std::to_string(place.x) + "," + std::to_string(place.y), 0.5f);
            hand.Wait(0.3f);
            hand.Release();
            hand.Wait(3);
            if (Count_Coins().wishes == before) throw Script_Failure(To_Text(who) + " isn't happy with " + what);
            return To_Text(who) + " got " + what;
        }
    }
    return "nobody here can get what they wish for";
}

Daily::Coins Daily::Count_Coins()
{
    auto& data = *Data_Global_Manager::Instance;
    Coins coins{.purse = data.Get_Coin_Amount()};
    coins.all = coins.purse;
    if (Coin_Spawner::Instance) coins.all += int(Get_All_With_Coins().size()) * Coin_Spawner::Instance->m_Coin_Value;
    for (int mission : data.Get_Data_All_Missions(Type_Main_Mission::Mission_Daily))
        coins.wishes += data.Get_Complete_Mission(Type_Mission(mission));
    return coins;
}
