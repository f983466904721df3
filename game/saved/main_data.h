#pragma once
#include "game/saved/model_records.h"
#include "game/saved/saved_map.h"

/// The maps that are kept beside those of the houses. A person's key is "0_3" (see Convert_Key_Data_Skin_Character), a
/// thing's its key text; numbers are places of the town unless another name says more.
namespace Main_Data {
// People.
inline Saved_Map<Model_Data_Skin_Character> Skin_Character(Key_Main_Data::Skin_Character);
inline Saved_Map<Model_Data_Color_Tab_Make_Up> Color_Makeup_Character(Key_Main_Data::Color_Makeup_Character);
inline Saved_Map<Model_Makeup_Character> Makeup_Character(Key_Main_Data::Makeup_Character, Field_Names::Full);
inline Saved_Map<Model_Action_Anim_Character> Action_Anim_Character(Key_Main_Data::Action_Anim_Character); ///< place_thing
inline Saved_Map<Type_Anim_Character> Data_Emote_Character_Start_Game(Key_Main_Data::Data_Emote_Character_Start_Game);
inline Saved_Map<std::vector<int>> Skin_Character_In_House(Key_Main_Data::Skin_Character_In_House); ///< place_type
inline Saved_Map<Model_Key_Object> Object_In_Hand(Key_Main_Data::Object_In_Hand); ///< place, person, "_Left"
inline Saved_Map<Model_Key_Object> Buoy_Character(Key_Main_Data::Buoy_Character, Field_Names::Full);
inline Saved_Map<Model_Key_Object> Glass_Character(Key_Main_Data::Glass_Character, Field_Names::Full);
inline Saved_Map<Model_Key_Object> Ear_Character(Key_Main_Data::Ear_Character, Field_Names::Full);
inline Saved_Map<int> Skin_Player_In_Slot(Key_Main_Data::Skin_Player_In_Slot);
inline Saved_Map<std::string> Name_Character(Key_Main_Data::Name_Character);

// Places.
inline Saved_Map<int> First_Open_Scene_House(Key_Main_Data::First_Open_Scene_House);
inline Saved_Map<bool> Show_New_House_In_Town(Key_Main_Data::Show_New_House_In_Town);
inline Saved_Map<Vec3> Position_Camera(Key_Main_Data::Position_Camera); ///< place_floor
inline Saved_Map<Type_Floor> Current_Floor_Of_House(Key_Main_Data::Current_Floor_Of_House);
inline Saved_Map<int> Total_Object_Load_In_House(Key_Main_Data::Total_Object_Load_In_House); ///< by Type_House
inline Saved_Map<int> Param_Change_Scene(Key_Main_Data::Param_Change_Scene);

// What is new, unlocked or done.
inline Saved_Map<bool> Notify_Item_Makeup(Key_Main_Data::Notify_Item_Makeup); ///< tab_item
inline Saved_Map<bool> Notify_Tab_Makeup(Key_Main_Data::Notify_Tab_Makeup);
inline Saved_Map<bool> Makeup_Unlock(Key_Main_Data::Makeup_Unlock); ///< tab_item
inline Saved_Map<bool> Status_Obj_Unlock_By_Ads(Key_Main_Data::Status_Obj_Unlock_By_Ads); ///< true: still locked
inline Saved_Map<int> Tutorials(Key_Main_Data::Tutorials);
inline Saved_Map<int> First_Reward_Ads_In_Day(Key_Main_Data::First_Reward_Ads_In_Day);
inline Saved_Map<std::optional<Model_Save_Info_Mission>> Info_Mission(Key_Main_Data::Info_Mission, Field_Names::Full);
inline Saved_Map<bool> Complete_Mission(Key_Main_Data::Complete_Mission);
inline Saved_Map<Model_Info_Main_Mission> Data_Main_Missions(Key_Main_Data::Data_Main_Missions, Field_Names::Full);

// Things.
inline Saved_Map<Type_Water_Color> Type_Water_Color_Of_Thing(Key_Main_Data::Type_Water_Color);
inline Saved_Map<std::string> Type_Code_Color_Hex(Key_Main_Data::Type_Code_Color_Hex);

// Much that is small, by names of its own.
inline Saved_Map<int> Data_Int(Key_Main_Data::Data_Int);
inline Saved_Map<std::string> Data_String(Key_Main_Data::Data_String);
inline Saved_Map<std::string> Data_Float(Key_Main_Data::Data_Float);
} // namespace Main_Data
