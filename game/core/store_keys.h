#pragma once
#include "engine/base/named_enum.h"

/// The maps of the store, and parts of their keys. Names and numbers stand in players' saved worlds: once shipped they never
/// change, odd spellings included.

/// The maps of the store; each is kept under its name.
NAMED_ENUM(Key_Main_Data, Skin_Character, Color_Makeup_Character, Status_Food, First_Open_Scene_House, Action_Anim_Character,
           Show_New_House_In_Town, Position_Camera, Skin_Player_In_Slot, Current_Floor_Of_House, Skin_Character_In_House, Object_In_Hand,
           Notify_Item_Makeup = 12, Makeup_Unlock, Notify_Tab_Makeup, Tutorials, Param_Change_Scene, Makeup_Character,
           Status_Obj_Unlock_By_Ads, Total_Object_Load_In_House, Name_Character, Info_Mission, Complete_Mission, Data_Main_Missions,
           Data_Emote_Character_Start_Game, Type_Water_Color, Type_Code_Color_Hex, First_Reward_Ads_In_Day, Status_Unlock_Emotion,
           Buoy_Character, Glass_Character, Ear_Character, Wolrd_Map_Position_Camera, Data_Int, Data_String, Data_Float)

/// First part of a key in the map Data_Int.
NAMED_ENUM(Type_Sub_Data_Int, Last_House_Move, Status_Emotion_Character_Start_Game, Has_Data_When_Change_Scene, Rolling_Cabinet = 4,
           Gymnasium_Basketball_Team, Mission_Open_Door_Castle_Mall_T2, Draw_Paper_Step, Draw_Board, Item_Build_Ads,
           Last_Time_Spawn_Coin = 1000, Coin_Position_ID = 1002, Coin_Amount, Total_Days_Check_In, Is_Claimed_Daily_Reward, Last_Day_Play,
           Key_Toy_Egg_Mall_F2, Key_Egg_Decor_Mall_F2, Is_First_Time_Spawn_Coin, Coin_Spawned_Amount, Coin_Spawned_Amount_Door,
           Coin_Random_Model_Key, Coin_Random_Model_Key_Door, Coin_Random_Model_Key_Pre, Coin_Random_Model_Key_Pre_Door,
           Is_Spawned_Coin_Pre, Floor_House = 10000, Wall_House_Build, Color_Wall_Build, Type_House_In_Pos_Map_Build, Color_Floor_Build)

NAMED_ENUM(Type_Sub_String, Egg_Mall_F2 = 1, Incubator_Mall_F2, Plant_Tree = 1000, Step_Plant_Tree, Status_Food, Status_Object)
NAMED_ENUM(Type_Tutorials, Tut_Start_Game, Tut_Create_Character, Tut_Shop, Count_Enter_House)
NAMED_ENUM(Type_Reward_Popup, First_Reward_In_Day, Is_Show_Popup)
NAMED_ENUM(Type_Param_Change_Scene, Go_To_Room_Make_Up, First_Open_Room_Make_Up)
