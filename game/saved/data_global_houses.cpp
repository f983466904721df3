#include "game/core/my_utils.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/default_layouts.h"
#include "game/saved/main_data.h"
#include "game/saved/inner_text.h"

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

static House_States<Model_Data_Plant_Tree> s_Plants(Data_String, "Plant_Tree", Field_Names::Full);
static House_States<Step_Plant_Tree> s_Steps(Data_String, "Step_Plant_Tree");
static House_States<Model_Status_Food> s_Foods(Data_String, "Status_Food");
static House_States<Status_Object> s_Status(Data_String, "Status_Object");
static House_States<float> s_Floats(Data_Float, "House_Float");

void Data_Global_Manager::Set_Data_Plant_Tree(const Model_Key_Object& key, const Model_Data_Plant_Tree& plant) { s_Plants.Set(key, plant); }

void Data_Global_Manager::Set_Step_Plant_Tree(const Model_Key_Object& key, Step_Plant_Tree step) { s_Steps.Set(key, step); }
Step_Plant_Tree Data_Global_Manager::Get_Step_Plant_Tree(const Model_Key_Object& key)
{
    return s_Steps.Get_Or_Add(key, Step_Plant_Tree::None);
}

void Data_Global_Manager::Set_Status_Food(const Model_Key_Object& key, Model_Status_Food food) { s_Foods.Set(key, food); }
Model_Status_Food Data_Global_Manager::Get_Status_Food(const Model_Key_Object& key, Model_Status_Food normal)
{
    return s_Foods.Get_Or_Add(key, normal);
}
void Data_Global_Manager::Set_Data_Status_Object(const Model_Key_Object& key, Status_Object status) { s_Status.Set(key, status); }
Status_Object Data_Global_Manager::Get_Data_Status_Object(const Model_Key_Object& key, Status_Object normal)
{
    return s_Status.Get_Or_Add(key, normal);
}

void Data_Global_Manager::Set_Data_House_Float(const Model_Key_Object& key, float value) { s_Floats.Set(key, value); }
float Data_Global_Manager::Get_Data_House_Float(const Model_Key_Object& key, float normal) { return s_Floats.Get_Or_Add(key, normal); }

static void In_All_States(auto&& call) { call(s_Plants), call(s_Steps), call(s_Foods), call(s_Status), call(s_Floats); }

void Data_Global_Manager::Clear_Data_Object(const Model_Key_Object& key)
{
    In_All_States([&](auto& states) { states.Remove(key); });
}
void Data_Global_Manager::Clear_Data_House(Type_House house)
{
    In_All_States([&](auto& states) { states.Clear(house); });
}

// ---- floors and walls of built houses ----

static int Get_Area(Type_Sub_Data_Int setting, Type_House house, Type_Area_Paint area, int normal)
{
    return Data_Int.Get(Entry_Key(Name_Of(setting), house, area), normal);
}
static void Set_Area(Type_Sub_Data_Int setting, Type_House house, Type_Area_Paint area, int value)
{
    Data_Int.Set(Entry_Key(Name_Of(setting), house, area), value);
}
static void In_All_Areas(auto&& call)
{
    for (int area = 0; area < 4; area++) call(Type_Area_Paint(area));
}

using enum Type_Sub_Data_Int;

Type_Tile_Floor Data_Global_Manager::Get_Type_Tile_Floor(Type_House house, Type_Area_Paint area, Type_Tile_Floor normal) const
{
    return Type_Tile_Floor(Get_Area(Floor_House, house, area, int(normal)));
}
void Data_Global_Manager::Set_Type_Tile_Floor(Type_House house, Type_Area_Paint area, Type_Tile_Floor tile)
{
    Set_Area(Floor_House, house, area, int(tile));
}
int Data_Global_Manager::Get_Id_Color_Floor(Type_House house, Type_Area_Paint area, int normal) const
{
    return Get_Area(Color_Floor_Build, house, area, normal);
}
void Data_Global_Manager::Set_Id_Color_Floor(Type_House house, Type_Area_Paint area, int id)
{
    Set_Area(Color_Floor_Build, house, area, id);
}
Type_Tile_Wall Data_Global_Manager::Get_Type_Tile_Wall(Type_House house, Type_Area_Paint area, Type_Tile_Wall normal) const
{
    return Type_Tile_Wall(Get_Area(Wall_House_Build, house, area, int(normal)));
}
void Data_Global_Manager::Set_Type_Tile_Wall(Type_House house, Type_Area_Paint area, Type_Tile_Wall tile)
{
    Set_Area(Wall_House_Build, house, area, int(tile));
}
int Data_Global_Manager::Get_Id_Color_Wall(Type_House house, Type_Area_Paint area, int normal) const
{
    return Get_Area(Color_Wall_Build, house, area, normal);
}
void Data_Global_Manager::Set_Id_Color_Wall(Type_House house, Type_Area_Paint area, int id) { Set_Area(Color_Wall_Build, house, area, id); }

void Data_Global_Manager::Clear_Type_Tile_Floor(Type_House house, Type_Area_Paint area)
{
    for (auto setting : {Floor_House, Color_Floor_Build}) Data_Int.Remove(Entry_Key(Name_Of(setting), house, area));
}
void Data_Global_Manager::Clear_Color_Wall(Type_House house, Type_Area_Paint area)
{
    for (auto setting : {Wall_House_Build, Color_Wall_Build}) Data_Int.Remove(Entry_Key(Name_Of(setting), house, area));
}
void Data_Global_Manager::Clear_All_Type_Tile_Floor(Type_House house)
{
    In_All_Areas([&](auto area) { Clear_Type_Tile_Floor(house, area); });
}
void Data_Global_Manager::Clear_All_Color_Wall(Type_House house)
{
    In_All_Areas([&](auto area) { Clear_Color_Wall(house, area); });
}
void Data_Global_Manager::Reset_All_Type_Tile_Floor(Type_House house)
{
    In_All_Areas([&](auto area) { Set_Type_Tile_Floor(house, area, Type_Tile_Floor::Floor_1_San_Gho); });
}
void Data_Global_Manager::Reset_All_Color_Wall(Type_House house)
{
    In_All_Areas([&](auto area) { Set_Type_Tile_Wall(house, area, Type_Tile_Wall::PW001); });
}
