#include "game/saved/data_saved_object.h"

#include "engine/base/text.h"
#include "game/core/my_utils.h"
#include "game/core/kinds.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved.h"
#include "game/saved/default_layouts.h"
#include "game/saved/house_maps.h"
#include "game/saved/key_in_use.h"
#include "game/saved/main_data.h"

#include <algorithm>
#include <unordered_set>

// ---- things in any house ----

/// Changes a record of a house, if there is one, and stores the house.
static void Edit(Type_House house, const Model_Key_Object& key, auto&& change)
{
    auto* record = House_Maps::Get(house).Find(To_Text(key));
    if (!record) return;
    change(*record);
    House_Maps::Changed(house);
    Saved_World::Save();
}

bool DataSaved_Object::Check_Contain_Key(Type_House house, const Model_Key_Object& key)
{
    auto* record = House_Maps::Get(house).Find(To_Text(key));
    return record && record->m_Status_Object != Status_Object::None;
}

std::optional<Model_Key_Object> DataSaved_Object::Get_New_Key(Type_Object kind, int variant)
{
    // What was carried out of this place keeps its number, too.
    auto is_Free = [](const Model_Key_Object& key) {
        for (int house = 0; house < int(Type_House::Total); house++)
            if (Check_Contain_Key(Type_House(house), key)) return false;
        return !g_Is_Object_In_Room(key);
    };
    const int first = Get_First_Copy(DataSaved::Get_Curr_Type_House());
    for (auto [copy, end] : {std::pair(first + Copies_In_File, first + Copies_A_Place), std::pair(First_Spare_Copy, End_Of_Copies)})
        for (; copy < end; copy++)
            if (Model_Key_Object key{kind, variant, copy}; is_Free(key)) return key;
    return {};
}

static void Copy_With_Children(const Object_Map& source, Object_Map& target, const std::string& text, const Model_Tile_Object& record,
                               std::unordered_set<std::string>& done)
{
    if (!done.insert(text).second) return; // damaged lists can run in a circle
    target.Set(text, record.Copy());
    for (auto& child : record.Get_Data_Children())
        if (auto* child_Record = source.Find(child)) Copy_With_Children(source, target, child, *child_Record, done);
}

void DataSaved_Object::Save_Data_Model_Tile_Object(const Object_Map& source, Type_House house, const Model_Key_Object& key,
                                                   const Model_Tile_Object& record)
{
    std::unordered_set<std::string> done;
    Copy_With_Children(source, House_Maps::Get(house), To_Text(key), record, done);
    House_Maps::Changed(house);
    Saved_World::Save();
}

void DataSaved_Object::Add_Object_To_All_Children(Type_House house, const Model_Key_Object& holder, const Model_Key_Object& child)
{
    Edit(house, holder, [&](auto& record) { record.Add_Children(To_Text(child)); });
}
void DataSaved_Object::Clear_Data_All_Children(Type_House house, const Model_Key_Object& key)
{
    Edit(house, key, [&](auto& record) { record.Set_Data_Children({}); });
}

/// Takes things out of the lists of their holders, and stores the house.
static void Remove_Children_Where(Type_House house, auto&& is_Kept_Holder, auto&& is_Removed)
{
    for (auto& [key, record] : House_Maps::Get(house))
        if (!is_Kept_Holder(record) && std::erase_if(*record.m_All_Children, is_Removed)) House_Maps::Changed(house);
    Saved_World::Save();
}

void DataSaved_Object::Remove_Object_Out_All_Holders(Type_House house, const Model_Key_Object& child)
{
    Remove_Children_Where(house, [](auto&) { return false; }, [text = To_Text(child)](auto& other) { return other == text; });
}

void DataSaved_Object::Put_Back(Type_House house, Model_Tile_Object record)
{
    Saved_World::Together together;
    const std::string key = To_Text(record.Get_Key());
    Remove_Object_Out_All_Holders(house, record);

    auto& holder = record.m_Type_Object_Parent;
    if (holder && My_Utils::Check_Is_Character(holder->m_Type_Object)) {
        // They may hold something else by now: it lies where they were at first.
        auto* person = Default_Layouts::Get(house).m_All_Data_Default.Find(To_Text(*holder));
        record.m_Posision = person->m_Posision;
        holder = person->m_Type_Object_Parent;
    }
    Object_Map& things = House_Maps::Get(house);
    auto* old = things.Find(key);
    record.m_All_Children = old ? old->m_All_Children : std::make_shared<Model_Tile_Object::Children>();
    things.Set(key, record);
    House_Maps::Changed(house);
    if (holder) Add_Object_To_All_Children(house, *holder, record);
}

static std::string Key_Of_Object_Float(const Model_Key_Object& key) { return "KEY_Object_Float" + To_Text(key); }
static constexpr std::string_view Start_Of_Float = "Full_Data_Float_";
static std::string Key_Of_Float(Type_House_In_Town house, const Model_Key_Object& key)
{
    bool has_One_Each = My_Utils::Check_Is_Character(key.m_Type_Object) || My_Utils::Check_Is_Clothes(key.m_Type_Object);
    return std::string(Start_Of_Float) + To_Text(has_One_Each ? int(house) : -1) + To_Text(key);
}

void DataSaved_Object::Clear_Data_Object(const Model_Key_Object& key)
{
    if (Data_Global_Manager::Instance) Data_Global_Manager::Instance->Clear_Data_Object(key);
    Main_Data::Type_Water_Color_Of_Thing.Remove(To_Text(key));
    Main_Data::Type_Code_Color_Hex.Remove(To_Text(key));
    Remove_Key_Piece_Food(key);
    for (auto& text : {Key_Of_Object_Float(key), Key_Of_Float(Type_House_In_Town::None, key)}) UtilGame::DeleteKey(text);
}

void DataSaved_Object::Clear_All_Data_Float()
{
    std::vector<std::string> keys;
    for (auto& [key, value] : Saved_World::Get_Store().All())
        if (key.starts_with(Start_Of_Float)) keys.push_back(key);
    for (auto& key : keys) Saved_World::Get_Store().Delete(key);
}

/// A house that the player builds gets back only what it is furnished for: what held it must stand there.
static bool Has_First_Place(Type_House house, const Model_Tile_Object& normal)
{
    constexpr int most_Holders = 8; // damaged records can run in a circle
    auto holder = normal.m_Type_Object_Parent;
    for (int i = 0; My_Utils::Check_Is_House_Build(house) && holder && i < most_Holders; ++i) {
        auto* record = House_Maps::Get(house).Find(To_Text(*holder));
        if (!record) return false;
        holder = record->m_Type_Object_Parent;
    }
    return true;
}

void DataSaved_Object::Reset_Data_To_Default(const Model_Key_Object& key)
{
    Saved_World::Together together;
    Clear_Data_Object(key);
    auto normal = Default_Layouts::Find(key);
    if (normal && Has_First_Place(normal->house, *normal->record)) Put_Back(normal->house, *normal->record);
}

void DataSaved_Object::Put_Back_Worn(Type_Object kind, int variant)
{
    const Type_Object hanging = My_Utils::Convert_To_Type_Clother_Hanging(kind);
    auto is_Same = [&](const Model_Key_Object& key) {
        return key.m_Type_Sub_Object == variant && (key.m_Type_Object == kind || key.m_Type_Object == hanging);
    };
    std::unordered_set<std::string> there;
    for (int house = 0; house < int(Type_House::Total); house++)
        for (auto& [key, record] : House_Maps::Get(Type_House(house)))
            if (is_Same(record)) there.insert(key);

    int at_First = 0;
    std::optional<Default_Layouts::Found> missing;
    for (int house = 0; house < int(Type_House::Total); house++)
        for (auto& [key, normal] : Default_Layouts::Get(Type_House(house)).m_All_Data_Default) {
            if (!is_Same(normal) || !Has_First_Place(Type_House(house), normal)) continue;
            at_First++;
            if (!missing && !there.contains(key)) missing = {Type_House(house), &normal};
        }
    if (missing && int(there.size()) < at_First) Put_Back(missing->house, *missing->record);
}

// ---- numbers ----

int DataSaved_Object::Get_Total_Object_Load_In_House(Type_House house, int normal)
{
    return Main_Data::Total_Object_Load_In_House.Get_Or_Add(Entry_Key(house), normal);
}
void DataSaved_Object::Set_Total_Object_Load_In_House(Type_House house, int count)
{
    Main_Data::Total_Object_Load_In_House.Set(Entry_Key(house), count);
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
    if (My_Utils::Check_Is_House_Build(house)) return Data_Global_Manager::Instance->Get_Data_House_Float(key, normal);
    return UtilGame::GetFloat(Key_Of_Float(house, key), normal);
}
void DataSaved_Object::Set_Data_Float(Type_House_In_Town house, const Model_Key_Object& key, float value)
{
    if (My_Utils::Check_Is_House_Build(house)) Data_Global_Manager::Instance->Set_Data_House_Float(key, value);
    else UtilGame::SetFloat(Key_Of_Float(house, key), value);
}
