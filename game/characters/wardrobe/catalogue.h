#pragma once
#include "game/characters/character_looks.h"

/// One thing that the dress-up room offers.
struct Model_Item_Makeup
{
    Type_Tab_Make_Up m_Type_Tab_Make_Up = Type_Tab_Make_Up::None; ///< back hair has a tab of its own
    int m_Id = 0;                                                 ///< the number that a look remembers; back hair from 1000
    bool m_Has_Painting = false;                                  ///< it takes a colour
    bool m_Unlock_By_Ads = false, m_Is_Unlock_By_Daily = false;   ///< it has to be earned first

    bool Is_Locked() const; ///< not earned yet
};

/// All that a tab offers, in the order in which it is shown.
struct Data_Makeup
{
    Type_Tab_Make_Up m_Type_Tab_Make_Up = Type_Tab_Make_Up::None;
    Type_Collection_Color m_Type_Collection_Color = Type_Collection_Color::Default;
    std::vector<Model_Item_Makeup> m_All_Items;

    const Model_Item_Makeup* Get_Data_Item_Makeup(int id_item) const; ///< null when there is none
};

namespace Data_Makeup_Manager {

/// Every tab from Tab_Body to Tab_Hair_After; there are no jackets.
const Data_Makeup& Get_Data_Tab(Type_Tab_Make_Up tab);

/// A list of content/looks/outfits.json: "locked" until a video was watched, daily "presents", what is "new", and what is
/// "never_by_chance". Throws Content_Error.
std::vector<int> Read_List(const char* list, Type_Tab_Make_Up tab);

} // namespace Data_Makeup_Manager

/// "New" marks of things and tabs.
namespace Notify_New {

/// Once for each version of the app: marks what is new in it.
void Update();
/// Something that isn't earned yet has no mark, and loses one that it was given.
bool Check_Has_Notify(Type_Tab_Make_Up tab, int id_item);

} // namespace Notify_New
