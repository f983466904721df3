#pragma once
#include "engine/content/fields.h"
#include "game/saved/model_records.h"

/// Looks drawn by chance: clothes that go together, as content/looks/outfits.json has them.
namespace Random_Look {

/// Two in three wear a shirt and trousers, the others a dress.
Model_Data_Skin_Character Get_Random_Model_Data_Character();
Model_Data_Color_Tab_Make_Up Get_Random_Color();
void Set_Random_Color_Character(Type_Character type, Type_Skin_Player skin);

/// Any of a tab that the player may wear; -1 when there is none.
int Get_Random_Item_Make_Up(Type_Tab_Make_Up tab);
/// Those of a list that the player may wear, each once: locked ones first have to be earned.
std::vector<int> Get_Data_Ready_Random(Type_Tab_Make_Up tab, const std::vector<int>& all);

/// Throws Content_Error when the file names something that isn't there.
void Check(const Json& outfits);

} // namespace Random_Look
