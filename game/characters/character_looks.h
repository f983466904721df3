#pragma once
#include "engine/content/fields.h"
#include "game/saved/model_records.h"

/// How somebody looks: parts by number, and the colours chosen for them.
struct Character_Look
{
    Model_Data_Skin_Character parts;
    Model_Data_Color_Tab_Make_Up colors;
};

/// What the numbers of a look mean. A part's number is its place in the tables of the wardrobe, a colour's its place in
/// content/looks/colors.json.
namespace Character_Looks {

/// People who are built in have their first looks from content/looks/default.json.
Character_Look Get(Type_Character type, Type_Skin_Player skin);
/// One entry of that file. Throws Content_Error.
Character_Look Read(const Json& entry);

/// The skins that show it, those that lie over others later.
std::vector<std::string> Get_All_Name_Skin(const Model_Data_Skin_Character& look);
std::string Get_Name_Skin(const Model_Data_Skin_Character& look, Type_Tab_Make_Up tab);
std::string Get_Name_Skin(Type_Tab_Make_Up tab, int number);

/// At the upper and lower edge: dyed hair fades from one to the other. Throws Content_Error.
std::pair<Color, Color> Read_Color(const Json& text);
std::pair<Color, Color> Get_Color(Type_Tab_Make_Up tab, int id_Color);

} // namespace Character_Looks
