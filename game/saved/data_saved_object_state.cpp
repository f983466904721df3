#include "engine/base/text.h"
#include "game/core/colour_text.h"
#include "game/core/my_utils.h"
#include "game/core/place_types.h"
#include "game/saved/data_saved_object.h"
#include "game/saved/default_layouts.h"
#include "game/saved/inner_text.h"
#include "game/saved/main_data.h"
#include "game/saved/thing_list.h"
#include "game/saved/util_game.h"

#include <algorithm>
#include <map>

using namespace Main_Data;

/// Values of single things, one text for each place, in a map of texts.
template <class Value> class House_States
{
public:
    House_States(Saved_Map<std::string>& texts, std::string name, Field_Names names = Field_Names::Letters)
        : m_Texts(texts),
          m_Name(std::move(name)),
          m_Names(names)
    {}

    Value* Find(const Model_Key_Object& key) { return Values_Of(key).Find(To_Text(key)); }
    void Set(const Model_Key_Object& key, const Value& value)
    {
        Values_Of(key).Set(To_Text(key), value);
        Text_Of(House_Of(key)).Changed();
    }
    Value Get_Or_Add(const Model_Key_Object& key, const Value& normal)
    {
        if (Value* value = Find(key)) return *value;
        Set(key, normal);
        return normal;
    }
    void Remove(const Model_Key_Object& key)
    {
        if (Values_Of(key).Remove(To_Text(key))) Text_Of(House_Of(key)).Changed();
    }
    void Clear(Type_House house) { m_Texts.Remove(Text_Key(house)); }

private:
    using Values = Ordered_Map<Value>;
    using Text = Inner_Text<Ordered_Map<Values>>; ///< by place: it may hold those of others too

    /// Houses that the player builds share their kinds: there the copy's number tells where the thing came to be.
    static Type_House House_Of(const Model_Key_Object& key)
    {
        Type_House house = My_Utils::Get_Type_House(key.m_Type_Object), origin = Type_House(key.m_Type_Sub_Object_2 / Copies_A_Place);
        return My_Utils::Check_Is_House_Build(house) && My_Utils::Check_Is_House_Build(origin) ? origin : house;
    }
    std::string Text_Key(Type_House house) const { return Entry_Key(m_Name, Name_Of(house)); }
    Text& Text_Of(Type_House house) { return m_Places.try_emplace(house, m_Texts, Text_Key(house), m_Names).first->second; }
    Values& Values_Of(const Model_Key_Object& key)
    {
        const std::string house = Name_Of(House_Of(key));
        auto& places = Text_Of(House_Of(key)).Get();
        Values* values = places.Find(house);
        return values ? *values : places.Set(house, {});
    }

    Saved_Map<std::string>& m_Texts;
    std::string m_Name;
    Field_Names m_Names;
    std::map<Type_House, Text> m_Places;
};

static House_States<Step_Plant_Tree> s_Steps(Data_String, "Step_Plant_Tree");
static House_States<Model_Status_Food> s_Foods(Data_String, "Status_Food");
static House_States<Status_Object> s_Status(Data_String, "Status_Object");
static House_States<float> s_Floats(Data_Float, "House_Float");

static void In_All_States(auto&& call) { call(s_Steps), call(s_Foods), call(s_Status), call(s_Floats); }

// ---- plants, food, furniture of built houses ----

Step_Plant_Tree DataSaved_Object::Get_Step_Plant_Tree(const Model_Key_Object& key)
{
    return s_Steps.Get_Or_Add(key, Step_Plant_Tree::None);
}
void DataSaved_Object::Set_Step_Plant_Tree(const Model_Key_Object& key, Step_Plant_Tree step) { s_Steps.Set(key, step); }

Model_Status_Food DataSaved_Object::Get_Status_Food(const Model_Key_Object& key, Model_Status_Food normal)
{
    return s_Foods.Get_Or_Add(key, normal);
}
void DataSaved_Object::Set_Status_Food(const Model_Key_Object& key, Model_Status_Food food) { s_Foods.Set(key, food); }

Status_Object DataSaved_Object::Get_Data_Status_Object(const Model_Key_Object& key, Status_Object normal)
{
    return s_Status.Get_Or_Add(key, normal);
}
void DataSaved_Object::Set_Data_Status_Object(const Model_Key_Object& key, Status_Object status) { s_Status.Set(key, status); }

// ---- colours of drinks ----

Type_Water_Color DataSaved_Object::Get_Type_Color(const Model_Key_Object& key, Type_Water_Color normal)
{
    return Type_Water_Color_Of_Thing.Get_Or_Add(To_Text(key), normal);
}
void DataSaved_Object::Set_Type_Color(const Model_Key_Object& key, Type_Water_Color colour)
{
    Type_Water_Color_Of_Thing.Store(To_Text(key), colour);
}

Color DataSaved_Object::Get_Hex_Color(const Model_Key_Object& key, Color normal)
{
    auto* text = Type_Code_Color_Hex.Find(To_Text(key));
    if (!text) Type_Code_Color_Hex.Set(To_Text(key), ToHex(normal));
    return text ? hexToColor(*text).value_or(normal) : normal;
}
void DataSaved_Object::Set_Hex_Color(const Model_Key_Object& key, Color colour) { Type_Code_Color_Hex.Store(To_Text(key), ToHex(colour)); }
bool DataSaved_Object::Check_Has_Key_Type_Color_Hex(const Model_Key_Object& key) { return Type_Code_Color_Hex.Find(To_Text(key)); }
void DataSaved_Object::Delete_Type_Color_Hex(const Model_Key_Object& key) { Type_Code_Color_Hex.Delete(To_Text(key)); }

// ---- pieces of food ----

static Thing_List s_Pieces("KEY_Count_Piece_Food");

int DataSaved_Object::Get_Count_Piece_Food(const Model_Key_Object& key, int normal)
{
    auto pieces = s_Pieces.Find<1>(key);
    return pieces ? (*pieces)[0] : normal;
}
void DataSaved_Object::Set_Count_Piece_Food(const Model_Key_Object& key, int count) { s_Pieces.Set(key, {std::max(count, 0)}); }

// ---- numbers ----

static std::string Key_Of_Object_Float(const Model_Key_Object& key) { return "KEY_Object_Float" + To_Text(key); }
static constexpr std::string_view Start_Of_Float = "Full_Data_Float_";
static std::string Key_Of_Float(Type_House_In_Town house, const Model_Key_Object& key)
{
    bool has_one_each = My_Utils::Check_Is_Character(key.m_Type_Object) || My_Utils::Check_Is_Clothes(key.m_Type_Object);
    return std::string(Start_Of_Float) + To_Text(has_one_each ? int(house) : -1) + To_Text(key);
}

float DataSaved_Object::Get_Object_Float(const Model_Key_Object& key)
{
    return To_Float(UtilGame::GetString(Key_Of_Object_Float(key), "0")).value_or(0);
}
void DataSaved_Object::Set_Object_Float(const Model_Key_Object& key, float value)
{
    UtilGame::SetString(Key_Of_Object_Float(key), To_Text(value));
}

float DataSaved_Object::Get_Data_Float(Type_House_In_Town house, const Model_Key_Object& key, float normal)
{
    return My_Utils::Check_Is_House_Build(house) ? s_Floats.Get_Or_Add(key, normal) : UtilGame::GetFloat(Key_Of_Float(house, key), normal);
}
void DataSaved_Object::Set_Data_Float(Type_House_In_Town house, const Model_Key_Object& key, float value)
{
    if (My_Utils::Check_Is_House_Build(house)) s_Floats.Set(key, value);
    else UtilGame::SetFloat(Key_Of_Float(house, key), value);
}

/// The first has the thing's own key, the next a variant that no thing has.
Model_Key_Object DataSaved_Object::Get_Key_Of_Next_Float(Model_Key_Object key)
{
    constexpr int beyond_all_variants = 1000;
    key.m_Type_Sub_Object += beyond_all_variants;
    return key;
}

float DataSaved_Object::Get_Level_Of_Drink(const Model_Key_Object& key) { return s_Floats.Get_Or_Add(key, 1); }
void DataSaved_Object::Set_Level_Of_Drink(const Model_Key_Object& key, float level) { s_Floats.Set(key, level); }

// ---- forgetting ----

void DataSaved_Object::Clear_Data_Object(const Model_Key_Object& key)
{
    auto key_of_float = [](const Model_Key_Object& number) { return Key_Of_Float(Type_House_In_Town::None, number); };
    for (auto number = key; s_Floats.Find(number) || UtilGame::HasKey(key_of_float(number)); number = Get_Key_Of_Next_Float(number)) {
        s_Floats.Remove(number);
        UtilGame::DeleteKey(key_of_float(number));
    }
    In_All_States([&](auto& states) { states.Remove(key); });
    Type_Water_Color_Of_Thing.Remove(To_Text(key));
    Type_Code_Color_Hex.Remove(To_Text(key));
    s_Pieces.Remove(key);
    UtilGame::DeleteKey(Key_Of_Object_Float(key));
}
void DataSaved_Object::Clear_Data_House(Type_House house)
{
    In_All_States([&](auto& states) { states.Clear(house); });
}
void DataSaved_Object::Clear_All_Data_Float()
{
    std::vector<std::string> keys;
    for (auto& [key, value] : Saved_World::Get_Store().All())
        if (key.starts_with(Start_Of_Float)) keys.push_back(key);
    for (auto& key : keys) Saved_World::Get_Store().Delete(key);
}
