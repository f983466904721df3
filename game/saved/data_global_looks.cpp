#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/main_data.h"

using namespace Main_Data;

static std::string Key_Of(Type_Character type, Type_Skin_Player skin)
{
    return DataSaved_Skin_Character::Convert_Key_Data_Skin_Character(type, skin);
}

// ---- looks ----

Model_Data_Skin_Character Data_Global_Manager::Get_Full_Data_Skin_Character(Type_Character type, Type_Skin_Player skin)
{
    return Skin_Character.Get_Or_Add(Key_Of(type, skin), {});
}

void Data_Global_Manager::Set_Full_Data_Skin_Character(Type_Character type, Type_Skin_Player skin,
                                                       const Model_Data_Skin_Character& look)
{
    Skin_Character.Set(Key_Of(type, skin), look).m_Type_Jacket = -1;
}

void Data_Global_Manager::Clear_Full_Data_Skin_Character(Type_Character type, Type_Skin_Player skin)
{
    Skin_Character.Remove(Key_Of(type, skin));
}

void Data_Global_Manager::Set_Part_Skin_Character(Type_Character type, Type_Skin_Player skin,
                                                  int Model_Data_Skin_Character::*part, int value)
{
    Model_Data_Skin_Character look = Get_Full_Data_Skin_Character(type, skin);
    look.*part = value;
    Set_Full_Data_Skin_Character(type, skin, look);
}

void Data_Global_Manager::Save_Data_Skin_Character()
{
    Saved_World::Save();
}

// ---- unlocked items ----

static std::string Key_Of_Item(Type_Tab_Make_Up tab, int id_Item)
{
    return std::to_string(int(tab)) + '_' + std::to_string(id_Item);
}

bool Data_Global_Manager::Get_Makeup_Unlock(Type_Tab_Make_Up tab, int id_Item) const
{
    return Makeup_Unlock.Get(Key_Of_Item(tab, id_Item), false);
}
void Data_Global_Manager::Set_Makeup_Unlock(Type_Tab_Make_Up tab, int id_Item, bool unlock)
{
    Makeup_Unlock.Set(Key_Of_Item(tab, id_Item), unlock);
}
void Data_Global_Manager::Save_Data_Makeup_Unlock()
{
    Saved_World::Save();
}

// ---- what people wear besides clothes ----

static Saved_Map<Model_Key_Object>& Worn(Data_Global_Manager::Accessory kind)
{
    using enum Data_Global_Manager::Accessory;
    return kind == Buoy ? Buoy_Character : kind == Glass ? Glass_Character : Ear_Character;
}

std::optional<Model_Key_Object> Data_Global_Manager::Get_Accessory(Accessory kind, Type_Character type,
                                                                   Type_Skin_Player skin) const
{
    auto* worn = Worn(kind).Find(Key_Of(type, skin));
    return worn ? std::optional(*worn) : std::nullopt;
}
void Data_Global_Manager::Set_Accessory(Accessory kind, Type_Character type, Type_Skin_Player skin,
                                        const Model_Key_Object& worn)
{
    Worn(kind).Set(Key_Of(type, skin), worn);
}
void Data_Global_Manager::Remove_Accessory(Accessory kind, Type_Character type, Type_Skin_Player skin)
{
    Worn(kind).Remove(Key_Of(type, skin));
}
void Data_Global_Manager::Save_Data_Accessory(Accessory)
{
    Saved_World::Save();
}

void Data_Global_Manager::Load_Data_Accessory_App_Update(
    Accessory kind, const std::vector<std::pair<std::string, Model_Key_Object>>& normal)
{
    for (auto& [person, worn] : normal)
        Worn(kind).Get_Or_Add(person, worn);
    Saved_World::Save();
}
