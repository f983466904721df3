#include "engine/base/text.h"
#include "game/core/colour_text.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved_object.h"
#include "game/saved/main_data.h"
#include "game/saved/thing_list.h"

using namespace Main_Data;

static Data_Global_Manager& Global() { return *Data_Global_Manager::Instance; }

// ---- plants and cooking ----

Step_Plant_Tree DataSaved_Object::Get_Step_Plant_Tree(const Model_Key_Object& key) { return Global().Get_Step_Plant_Tree(key); }
void DataSaved_Object::Set_Step_Plant_Tree(const Model_Key_Object& key, Step_Plant_Tree step) { Global().Set_Step_Plant_Tree(key, step); }
void DataSaved_Object::Increase_Step_Plant_Tree(const Model_Key_Object& key)
{
    Set_Step_Plant_Tree(key, Step_Plant_Tree(int(Get_Step_Plant_Tree(key)) + 1));
}

Model_Status_Food DataSaved_Object::Get_Status_Food_Full(const Model_Key_Object& key, Model_Status_Food normal)
{
    return Global().Get_Status_Food(key, normal);
}
void DataSaved_Object::Set_Status_Food_Full(const Model_Key_Object& key, Model_Status_Food food) { Global().Set_Status_Food(key, food); }
Status_Food DataSaved_Object::Get_Status_Food(const Model_Key_Object& key, Model_Status_Food normal)
{
    return Get_Status_Food_Full(key, normal).status;
}
void DataSaved_Object::Set_Status_Food(const Model_Key_Object& key, Status_Food status)
{
    Set_Status_Food_Full(key, {status, Get_Food_Is_In_Box(key)});
}
bool DataSaved_Object::Get_Food_Is_In_Box(const Model_Key_Object& key, Model_Status_Food normal)
{
    return Get_Status_Food_Full(key, normal).is_In_Box;
}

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
void DataSaved_Object::Decrease_Count_Piece_Food(const Model_Key_Object& key, int normal)
{
    Set_Count_Piece_Food(key, Get_Count_Piece_Food(key, normal) - 1);
}
void DataSaved_Object::Remove_Key_Piece_Food(const Model_Key_Object& key) { s_Pieces.Remove(key); }
