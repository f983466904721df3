#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/main_data.h"

using namespace Main_Data;

static std::string Key_Of(Type_Character type, Type_Skin_Player skin)
{
    return DataSaved_Skin_Character::Convert_Key_Data_Skin_Character(type, skin);
}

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

void Data_Global_Manager::Load_Data_Accessory_App_Update(
    Accessory kind, const std::vector<std::pair<std::string, Model_Key_Object>>& normal)
{
    for (auto& [person, worn] : normal)
        Worn(kind).Get_Or_Add(person, worn);
    Saved_World::Save();
}
