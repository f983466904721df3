#pragma once
#include "game/core/model_key_object.h"
#include "game/core/place_keys.h"
#include "game/core/singleton.h"
#include "game/core/store_keys.h"

class Base_Object;

/// In rooms with coins: whoever touches a thing that hides one, or a coin that lies there, is paid. Ten things and up to ten
/// doors hide one, from one draw to the next. Without a spawner nothing hides any.
class Coin_Spawner : public Singleton<Coin_Spawner>
{
public:
    Type_House m_Type_House{};
    int m_Coin_Value = 5;
    int m_Coin_Spawn_Amount_Default = 10, m_Coin_Spawn_Amount_Default_Door = 10;
    std::vector<Vec2> m_Coin_Position; ///< where a coin may lie in sight
    int m_Total_Coin = 2;              ///< so many do

    void Create() override;

    /// A thing was touched: the coin that it hides flies from the finger, once. `place` counts when there is no finger.
    virtual void Check_Coin_In_Object(const Model_Key_Object& touched, Vec2 place);

    std::vector<Model_Key_Object> Get_All_Hiding() const; ///< what hides a coin now

    /// From a coin that lay in the room.
    void Collect_Coin(Vec2 place, bool is_scale_up);
    /// For something that was achieved, every time.
    void Collect_Coin_On_Finish_Action(Vec2 place);
    /// The same, but each thing pays only once, for ever. False when it has paid before.
    bool Collect_Coin_On_Finish_Action_First_Time(Vec2 place, const Model_Key_Object& key);

private:
    /// Things that are carried, or doors: where the store has what hides a coin now, and what did so before.
    struct Hiders
    {
        Type_Sub_Data_Int amount, now, before;
        std::vector<std::string> hiding;
    };
    void Hide_Coins();
    void Place_Coins(const std::vector<Base_Object*>& within_reach);
    void Draw(Hiders& family, std::vector<std::string> all, int count);
    void Load(Hiders& family);
    void Save(const Hiders& family) const;
    bool Collect_Coin_Click(Hiders& family, const std::string& touched);
    std::string Name_In_Store(int index) const;

    Hiders m_Object_Move{
        Type_Sub_Data_Int::Coin_Spawned_Amount, Type_Sub_Data_Int::Coin_Random_Model_Key, Type_Sub_Data_Int::Coin_Random_Model_Key_Pre, {}};
    Hiders m_Door{Type_Sub_Data_Int::Coin_Spawned_Amount_Door,
                  Type_Sub_Data_Int::Coin_Random_Model_Key_Door,
                  Type_Sub_Data_Int::Coin_Random_Model_Key_Pre_Door,
                  {}};
};
