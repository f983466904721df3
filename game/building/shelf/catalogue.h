#pragma once
#include "engine/base/named_enum.h"
#include "engine/content/fields.h"
#include "game/core/thing_types.h"

NAMED_ENUM(Type_Tab_Build_Main, Guestroom, Kitchen, Toilet, Bedroom, Garden, Entertaiment, Paint, Total)

/// The first two letters stand in the names of the tab's things: Build_House_1_LS001 is a sofa.
NAMED_ENUM(Type_Tab_Build_Sub, None = -1, LS_Sofa, LT_Table_Guestroom, LB_Balo, LL_Lamp, LD_Decor, LP_Pet, KR_Fridge, KO_Sink, KD_Table,
           KC_Dining_Chairs, KF_Food, KT_Kitchen_Utensils, BS_Bathtub, BT_Toilet, BL_Washstand, BM_Mirror, BC_Cleaning_Stuff,
           BW_Washing_Machine, CB_Bed, CS_Bedside_Cabinet, CW_Wardrobe, CH_Wall_Shelves, CR_Carpet, CD_Decor_Bedroom, PW_Wallpaper,
           PF_Floor, PP_Color_Of_Paint, EV_TV, ES_Sport_Object, EM_Electronics, EP_Stationery, ET_Toy, GD_Tree, GC_Care_Tools, GB_Waste,
           Other = 1000)

enum class Type_Unlock { Free, Ads }; ///< Ads: a film has to be seen first, once

/// Something that can be put into a house that the player builds.
struct Model_Item_Build
{
    Type_Object m_Type_Object = -1;
    Type_Unlock m_Type_Unlock = Type_Unlock::Free;
    int m_Id_Color = -1; ///< of paint; -1 for anything else

    bool Get_Is_Item_Color() const { return m_Id_Color >= 0; }
    bool operator==(const Model_Item_Build&) const = default;
};

/// All that a built house can be furnished and painted with: content/looks/catalogue.json, and every kind whose name has
/// the letters of a tab.
namespace Catalogue {

const std::vector<Type_Tab_Build_Sub>& Get_Data_Type_Tab_Build_Sub(Type_Tab_Build_Main tab);
/// By number; paints in the order of their colours.
const std::vector<Model_Item_Build>& Get_All_Items(Type_Tab_Build_Sub tab);
Type_Tab_Build_Sub Get_Type_Tab_Build_Sub(Type_Object kind); ///< Other for parts and dishes, None for what isn't from here

inline constexpr Type_Object Paint_Color = 94000;
bool Check_Is_Obj_Painting(Type_Object kind); ///< wallpaper, floor or paint: it goes onto the house itself
/// Which wallpaper or floor it is, from 0; -1 for anything else.
int Get_Type_Tile_Wall(Type_Object kind);
int Get_Type_Tile_Floor(Type_Object kind);

Color Get_Color_Paint_Wall(int id_color);         ///< for walls and floors alike
Color Get_Color_Valid_Outline(bool is_valid_move); ///< around a thing that may stand where it is, or not

/// Throws Content_Error when the file names something that isn't there.
void Check(const Json& catalogue);

} // namespace Catalogue
