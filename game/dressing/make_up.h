#pragma once
#include "game/saved/model_records.h"

/// Changing somebody's look tab by tab, as in front of a mirror. What belongs together is stored together.
namespace My_Utils {

/// The shelves of a tab.
enum class Type_Makeup { None = -1, Basic, Polite, Colorful, Troll, Hair_Man, Hair_Women, Hair_Women_After };

/// The part of a look that a tab changes.
int Model_Data_Skin_Character::* Get_Element(Type_Tab_Make_Up tab);
int Get_ID_Element(const Model_Data_Skin_Character& look, Type_Tab_Make_Up tab);

bool Check_Is_Selected_Item_Make_Up(Type_Character type, Type_Skin_Player skin, Type_Tab_Make_Up tab, int id);
/// Puts it on. A dress goes when a shirt, trousers or a jacket come, and a jacket when a dress comes.
void Set_Is_Selected_Item_Make_Up(Type_Character type, Type_Skin_Player skin, Type_Tab_Make_Up tab, int id);
/// Takes it off, where there can be nothing. Hair has a front and a back.
void Set_Clear_Item_Make_Up(Type_Character type, Type_Skin_Player skin, Type_Tab_Make_Up tab, Type_Makeup shelf);

} // namespace My_Utils
