#include "game/saved/thing_memory.h"

#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_object.h"

using Objects = DataSaved_Object;

void Thing_Memory::Keep_One(Model_Status_Food& value)
{
    if (m_Is_Stored) Objects::Set_Status_Food(m_Key, value);
    else value = Objects::Get_Status_Food(m_Key, value);
}

void Thing_Memory::Keep_One(Step_Plant_Tree& value)
{
    if (m_Is_Stored) Objects::Set_Step_Plant_Tree(m_Key, value);
    else value = Objects::Get_Step_Plant_Tree(m_Key);
}

void Thing_Memory::Keep_One(Type_Water_Color& value)
{
    if (m_Is_Stored) Objects::Set_Type_Color(m_Key, value);
    else value = Objects::Get_Type_Color(m_Key, value);
}

void Thing_Memory::Keep_One(Color& value)
{
    if (m_Is_Stored) Objects::Set_Hex_Color(m_Key, value);
    else value = Objects::Get_Hex_Color(m_Key, value);
}

void Thing_Memory::Keep_One(std::optional<Color>& value)
{
    if (m_Is_Stored && !value) Objects::Delete_Type_Color_Hex(m_Key);
    else if (m_Is_Stored || Objects::Check_Has_Key_Type_Color_Hex(m_Key)) Keep_One(value ? *value : value.emplace());
}

// ---- numbers ----

Model_Key_Object Thing_Memory::Get_Key_Of_Next_Number()
{
    return std::exchange(m_Next_Number, Objects::Get_Key_Of_Next_Float(m_Next_Number));
}

void Thing_Memory::Data_Float(const Model_Key_Object& key, float& value)
{
    if (m_Is_Stored) Objects::Set_Data_Float(DataSaved::Get_Curr_House(), key, value);
    else value = Objects::Get_Data_Float(DataSaved::Get_Curr_House(), key, value);
}

void Thing_Memory::Data_Float(const Model_Key_Object& key, int& value)
{
    float number = float(value);
    Data_Float(key, number);
    value = int(std::lround(number));
}

void Thing_Memory::Data_Int(Type_Sub_Data_Int name, int& value, const std::string& sub)
{
    auto& global = *Data_Global_Manager::Instance;
    if (m_Is_Stored) global.Set_Data_Int(name, value, sub);
    else value = global.Get_Data_Int(name, sub, value);
}

void Thing_Memory::Object_Float(float& value)
{
    if (m_Is_Stored) Objects::Set_Object_Float(m_Key, value);
    else value = Objects::Get_Object_Float(m_Key);
}

void Thing_Memory::Level_Of_Drink(float& value)
{
    if (m_Is_Stored) Objects::Set_Level_Of_Drink(m_Key, value);
    else value = Objects::Get_Level_Of_Drink(m_Key);
}

void Thing_Memory::Count_Piece_Food(int& value)
{
    if (m_Is_Stored) Objects::Set_Count_Piece_Food(m_Key, value);
    else value = Objects::Get_Count_Piece_Food(m_Key, value);
}
