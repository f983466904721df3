#include "game/saved/main_data.h"

template <class Value> bool Saved_Map<Value>::Read(const std::string& text)
{
    return From_Json(text.empty() ? "{}" : text, m_Entries, m_Names);
}
template <class Value> std::string Saved_Map<Value>::Write() { return To_Json(m_Entries, m_Names); }

namespace Main_Data {
// People.
Saved_Map<Model_Data_Skin_Character> Skin_Character(Key_Main_Data::Skin_Character);
Saved_Map<Model_Data_Color_Tab_Make_Up> Color_Makeup_Character(Key_Main_Data::Color_Makeup_Character);
Saved_Map<Model_Makeup_Character> Makeup_Character(Key_Main_Data::Makeup_Character, Field_Names::Full);
Saved_Map<Model_Action_Anim_Character> Action_Anim_Character(Key_Main_Data::Action_Anim_Character);
Saved_Map<Type_Anim_Character> Data_Emote_Character_Start_Game(Key_Main_Data::Data_Emote_Character_Start_Game);
Saved_Map<std::vector<int>> Skin_Character_In_House(Key_Main_Data::Skin_Character_In_House);
Saved_Map<Model_Key_Object> Object_In_Hand(Key_Main_Data::Object_In_Hand);
Saved_Map<Model_Key_Object> Buoy_Character(Key_Main_Data::Buoy_Character, Field_Names::Full);
Saved_Map<Model_Key_Object> Glass_Character(Key_Main_Data::Glass_Character, Field_Names::Full);
Saved_Map<Model_Key_Object> Ear_Character(Key_Main_Data::Ear_Character, Field_Names::Full);
Saved_Map<int> Skin_Player_In_Slot(Key_Main_Data::Skin_Player_In_Slot);
Saved_Map<std::string> Name_Character(Key_Main_Data::Name_Character);

// Places.
Saved_Map<bool> Show_New_House_In_Town(Key_Main_Data::Show_New_House_In_Town);
Saved_Map<Vec3> Position_Camera(Key_Main_Data::Position_Camera);
Saved_Map<Type_Floor> Current_Floor_Of_House(Key_Main_Data::Current_Floor_Of_House);
Saved_Map<int> Total_Object_Load_In_House(Key_Main_Data::Total_Object_Load_In_House);
Saved_Map<int> Param_Change_Scene(Key_Main_Data::Param_Change_Scene);

// What is new, unlocked or done.
Saved_Map<bool> Notify_Item_Makeup(Key_Main_Data::Notify_Item_Makeup);
Saved_Map<bool> Notify_Tab_Makeup(Key_Main_Data::Notify_Tab_Makeup);
Saved_Map<bool> Makeup_Unlock(Key_Main_Data::Makeup_Unlock);
Saved_Map<bool> Status_Obj_Unlock_By_Ads(Key_Main_Data::Status_Obj_Unlock_By_Ads);
Saved_Map<int> Tutorials(Key_Main_Data::Tutorials);
Saved_Map<int> First_Reward_Ads_In_Day(Key_Main_Data::First_Reward_Ads_In_Day);
Saved_Map<std::optional<Model_Save_Info_Mission>> Info_Mission(Key_Main_Data::Info_Mission, Field_Names::Full);
Saved_Map<bool> Complete_Mission(Key_Main_Data::Complete_Mission);
Saved_Map<Model_Info_Main_Mission> Data_Main_Missions(Key_Main_Data::Data_Main_Missions, Field_Names::Full);

// Things.
Saved_Map<Type_Water_Color> Type_Water_Color_Of_Thing(Key_Main_Data::Type_Water_Color);
Saved_Map<std::string> Type_Code_Color_Hex(Key_Main_Data::Type_Code_Color_Hex);

// Much that is small, by names of its own.
Saved_Map<int> Data_Int(Key_Main_Data::Data_Int);
Saved_Map<std::string> Data_String(Key_Main_Data::Data_String);
Saved_Map<std::string> Data_Float(Key_Main_Data::Data_Float);
} // namespace Main_Data
