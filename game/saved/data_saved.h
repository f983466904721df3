#pragma once
#include "engine/base/vec.h"
#include "game/core/model_key_object.h"
#include "game/core/people_types.h"
#include "game/core/place_keys.h"
#include "game/core/singleton.h"
#include "game/core/store_keys.h"
#include "game/saved/util_game.h"

/// The settings and flags that stay between two starts. Every set is stored at once.
/// The component itself gives a new player what a new player has.
class DataSaved : public Singleton<DataSaved>
{
public:
    void Create() override;
    static void Init_Data_Default();
    static void Reset_Data_After_Confirm_Delete();

    // ==== single values ==============================================================================================
    static bool Get_Status_Sound() { return UtilGame::GetBool("KEY_Status_Sound", true); }
    static void Set_Status_Sound(bool on) { UtilGame::SetBool("KEY_Status_Sound", on); }
    static bool Get_Status_Music() { return UtilGame::GetBool("KEY_Status_Music", true); }
    static void Set_Status_Music(bool on) { UtilGame::SetBool("KEY_Status_Music", on); }
    static std::string Get_Current_Language() { return UtilGame::GetString("Current_Language", "English"); }
    static void Set_Current_Language(const std::string& language) { UtilGame::SetString("Current_Language", language); }

    static Type_Action_Change_Scene Get_Type_Action_Change_Scene();
    static void Set_Type_Action_Change_Scene(Type_Action_Change_Scene action);
    static Type_House_In_Town Get_Curr_House(); ///< the place of the town that the player is in
    static void Set_Curr_House(Type_House_In_Town house);
    static Type_Floor Get_Prev_Floor_Of_House(); ///< the floor left last
    static void Set_Prev_Floor_Of_House(Type_Floor floor);
    static Type_House Get_Curr_Type_House(); ///< the room that is shown
    static void Set_Curr_Type_House(Type_House house);
    /// Who walks through a door into the next scene.
    static std::optional<Model_Key_Object> Get_Data_Key_Object_Change_Scene();
    static void Set_Data_Key_Object_Change_Scene(const std::optional<Model_Key_Object>& key);

    static int Get_Time_Start_Show_Rate_App() { return UtilGame::GetInt("Key_Time_Start_Show_Rate_App", 300); }
    static void Set_Time_Start_Show_Rate_App(int seconds) { UtilGame::SetInt("Key_Time_Start_Show_Rate_App", seconds); }
    static bool Get_Is_Rate_App() { return UtilGame::GetBool("Key_Is_Rate_App", false); }
    static void Set_Is_Rate_App(bool state) { UtilGame::SetBool("Key_Is_Rate_App", state); }
    static bool Get_Is_Show_Rate_App() { return UtilGame::GetBool("Key_Is_Show_Rate_App", false); }
    static void Set_Is_Show_Rate_App(bool state) { UtilGame::SetBool("Key_Is_Show_Rate_App", state); }
    static int Get_Count_Show_Rate_App_Daily() { return UtilGame::GetInt("Key_Count_Show_Rate_App_Daily", 0); }
    static void Set_Count_Show_Rate_App_Daily(int count) { UtilGame::SetInt("Key_Count_Show_Rate_App_Daily", count); }
    static void Increase_Count_Show_Rate_App_Daily() { Set_Count_Show_Rate_App_Daily(Get_Count_Show_Rate_App_Daily() + 1); }

    static int64_t Get_Last_Date_Played(); ///< time stamp of that day's midnight; today when never
    static void Set_Last_Date_Played(int64_t time_stamp);

    static bool Get_IS_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE();
    static void Set_IS_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE(bool state);
    static bool Get_Is_Complete_Minigame_Noel_Pendulum_Clock();
    static void Set_Is_Complete_Minigame_Noel_Pendulum_Clock(bool state);

    // ==== values by place, tab or thing: data_saved_maps.cpp =========================================================
    static void Clear_Data_Key_Main_Data(Key_Main_Data map);

    static bool Get_Is_Show_New_House_In_Town(Type_House_In_Town house);
    static void Set_Is_Show_New_House_In_Town(Type_House_In_Town house, bool active);
    static Type_Floor Get_Current_Floor_Of_House(Type_House_In_Town house);
    static void Set_Current_Floor_Of_House(Type_House_In_Town house, Type_Floor floor);
    static Vec3 Get_Position_Camera(Type_House_In_Town house, Type_Floor floor);
    static void Set_Position_Camera(Type_House_In_Town house, Type_Floor floor, Vec3 position);
    static void Clear_Data_Position_Camera() { Clear_Data_Key_Main_Data(Key_Main_Data::Position_Camera); }
    static int Get_Status_Tutorial(Type_Tutorials tutorial); ///< 1 to be shown, 0 done
    static void Set_Status_Tutorial(Type_Tutorials tutorial, int status);
    static int Get_Status_First_Time_Reward_Ads(Type_Reward_Popup popup);
    static void Set_Status_First_Time_Reward_Ads(Type_Reward_Popup popup, int status);
    static int Get_Param_Change_Scene(Type_Param_Change_Scene parameter);
    static void Set_Param_Change_Scene(Type_Param_Change_Scene parameter, int value);
    static bool Get_Notify_Tab_Makeup(Type_Tab_Make_Up tab); ///< it has a "new" badge
    static void Set_Notify_Tab_Makeup(Type_Tab_Make_Up tab, bool is_new);
    static bool Get_Makeup_Notify_New(Type_Tab_Make_Up tab, int id_item);
    static void Set_Makeup_Notify_New(Type_Tab_Make_Up tab, int id_item, bool is_new);
    static bool Get_Makeup_Unlock(Type_Tab_Make_Up tab, int id_item);
    static void Set_Makeup_Unlock(Type_Tab_Make_Up tab, int id_item, bool unlocked);
    /// Clothes may also have been unlocked in the dress-up room.
    static bool Check_Is_Locked_By_Ads(const Model_Key_Object& key);
};
