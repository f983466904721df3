#include "game/dressing/room/worn_look.h"

#include "game/saved/data_saved_object.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/saved_world.h"

using Skins = DataSaved_Skin_Character;
using enum Data_Global_Manager::Accessory;
static constexpr auto User = Type_Character::User;

Worn_Look Worn_Look::Of(Type_Skin_Player skin)
{
    auto& global = *Data_Global_Manager::Instance;
    return {Skins::Get_Full_Data_Skin_Character(User, skin), Skins::Get_Colors(User, skin),
            DataSaved_Object::Get_Makeup_Character(User, skin), global.Get_Accessory(Buoy, User, skin),
            global.Get_Accessory(Glass, User, skin)};
}

void Worn_Look::Put_On(Type_Skin_Player skin) const
{
    Saved_World::Together together;
    Skins::Set_Full_Data_Skin_Character(User, skin, parts);
    Skins::Set_Colors(User, skin, colors);
    if (salon) DataSaved_Object::Set_Makeup_Character(User, skin, *salon);
    else DataSaved_Object::Clear_Makeup_Character(User, skin);
    auto& global = *Data_Global_Manager::Instance;
    auto wear = [&](Data_Global_Manager::Accessory kind, auto& worn) {
        if (worn) global.Set_Accessory(kind, User, skin, *worn);
        else global.Remove_Accessory(kind, User, skin);
    };
    wear(Buoy, buoy);
    wear(Glass, glasses);
}
