#pragma once
#include "engine/base/vec.h"
#include "game/core/model_key_object.h"

enum class Type_Sub_Data_Int : int;
struct Model_Status_Food;

/// Reads or stores what a thing remembers besides its record. Its class names the fields:
///
///     REMEMBERED_FIELDS(m_Channel, m_Volume)
///
/// When the room opens they are as they were left; at first they keep what class and content say. Whoever changes one says
/// Remember(). Stored numbers are known by their order: a new one goes to the end.
///
/// A class that worlds know by another key overrides Each_Remembered itself, with an operation of that key's name.
class Thing_Memory
{
public:
    enum class Way { Recall, Store };
    Thing_Memory(const Model_Key_Object& key, Way way) : m_Key(key), m_Next_Number(key), m_Is_Stored(way == Way::Store) {}

    template <class... Fields> void Keep(Fields&... fields) { (Keep_One(fields), ...); }

    void Data_Float(const Model_Key_Object& key, float& value);
    void Data_Float(const Model_Key_Object& key, int& value);
    void Data_Int(Type_Sub_Data_Int name, int& value, const std::string& sub = ""); ///< one for all things
    void Object_Float(float& value);
    void Level_Of_Drink(float& value);
    void Count_Piece_Food(int& value);

private:
    void Keep_One(Model_Status_Food& value);
    void Keep_One(Step_Plant_Tree& value);
    void Keep_One(Type_Water_Color& value);
    void Keep_One(std::optional<Color>& value);
    void Keep_One(Color& value);
    void Keep_One(auto& number) { Data_Float(Get_Key_Of_Next_Number(), number); }
    Model_Key_Object Get_Key_Of_Next_Number();

    const Model_Key_Object m_Key;
    Model_Key_Object m_Next_Number;
    const bool m_Is_Stored;
};

/// What a class remembers, its heirs can't say anew.
#define REMEMBERED_FIELDS(...)                                                                                                             \
    void Each_Remembered(Thing_Memory& memory) final { memory.Keep(__VA_ARGS__); }
