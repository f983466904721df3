#pragma once
#include "game/saved/model_records.h"
#include "game/saved/saved_map.h"

/// The maps that are kept beside those of the houses. A person's key is "0_3" (see Convert_Key_Data_Skin_Character), a
/// thing's its key text; numbers are places of the town unless another name says more.
namespace Main_Data {
// People.
extern Saved_Map<Model_Data_Skin_Character> Skin_Character;
extern Saved_Map<Model_Data_Color_Tab_Make_Up> Color_Makeup_Character;
extern Saved_Map<Model_Makeup_Character> Makeup_Character;
extern Saved_Map<Model_Action_Anim_Character> Action_Anim_Character; ///< place_thing
extern Saved_Map<Type_Anim_Character> Data_Emote_Character_Start_Game;
extern Saved_Map<std::vector<int>> Skin_Character_In_House; ///< place_type
extern Saved_Map<Model_Key_Object> Object_In_Hand; ///< place, person, "_Left"
extern Saved_Map<Model_Key_Object> Buoy_Character;
extern Saved_Map<Model_Key_Object> Glass_Character;
extern Saved_Map<Model_Key_Object> Ear_Character;
extern Saved_Map<int> Skin_Player_In_Slot;
extern Saved_Map<std::string> Name_Character;

// Places.
extern Saved_Map<bool> Show_New_House_In_Town;
extern Saved_Map<Vec3> Position_Camera; ///< place_floor
extern Saved_Map<Type_Floor> Current_Floor_Of_House;
extern Saved_Map<int> Total_Object_Load_In_House; ///< by Type_House
extern Saved_Map<int> Param_Change_Scene;

// What is new, unlocked or done.
extern Saved_Map<bool> Notify_Item_Makeup; ///< tab_item
extern Saved_Map<bool> Notify_Tab_Makeup;
extern Saved_Map<bool> Makeup_Unlock; ///< tab_item
extern Saved_Map<bool> Status_Obj_Unlock_By_Ads; ///< true: still locked
extern Saved_Map<int> Tutorials;
extern Saved_Map<int> First_Reward_Ads_In_Day;
extern Saved_Map<std::optional<Model_Save_Info_Mission>> Info_Mission;
extern Saved_Map<bool> Complete_Mission;
extern Saved_Map<Model_Info_Main_Mission> Data_Main_Missions;

// Things.
extern Saved_Map<Type_Water_Color> Type_Water_Color_Of_Thing;
extern Saved_Map<std::string> Type_Code_Color_Hex;

// Much that is small, by names of its own.
extern Saved_Map<int> Data_Int;
extern Saved_Map<std::string> Data_String;
extern Saved_Map<std::string> Data_Float;
} // namespace Main_Data
