#pragma once
#include "engine/base/named_enum.h"

/// Enumerations that the whole game shares. Names and numbers stand in players' saved worlds: once shipped they never
/// change, odd spellings included.

/// The kind of a thing. The kinds that shared rules name stand in game/core/kinds.h.
using Type_Object = int;
/// Which look of its kind a character has: 0 upwards, -1 none.
using Type_Skin_Player = int;

NAMED_ENUM(Type_House, None = -1, House_Normal_Floor_1, House_Normal_Floor_2, House_Haunted_Floor_1_Gate, House_Haunted_Floor_1,
           House_Haunted_Floor_1_Backyard, House_Haunted_Floor_1_Basement, House_Haunted_Floor_2, House_Mall_Floor_1, House_Mall_Floor_2,
           House_Mall_Floor_3, House_Noel_Floor_1, House_Makeup_Salon_Floor_1, House_Hair_Salon_Floor_1, House_Beach_Floor_1, School_Yard,
           School_Class, School_Class_Floor_2, School_Carteen, School_Gymnasium, Build_House_1, Build_House_2, Build_House_3, Build_House_4,
           Build_House_5, House_Hospital_Floor_1, House_Hospital_Floor_2, House_Hospital_Floor_3, Total)

NAMED_ENUM(Type_Scene, Loading, Home, Character, Room_Normal_Floor_1, Room_Normal_Floor_2, Room_Haunted_Gate_F1, Room_Haunted_F1,
           Room_Haunted_Backyard_F1, Room_Haunted_Basement_F1, Room_Haunted_F2, Room_Mall_Floor_1, Room_Noel_Floor_1,
           Room_Makeup_Salon_Floor_1, Room_Hair_Salon_Floor_1, Room_Beach_Floor_1, Room_School_Yard = 16, Room_School_Class,
           Room_School_Class_F2, Room_School_Carteen, Room_School_Gymnasium, Room_Mall_Floor_2, Room_Mall_Floor_3, Build_House_1,
           Build_House_2, Build_House_3, Build_House_4, Build_House_5, Room_Hospital_F1, Room_Hospital_F2, Room_Hospital_F3)

/// The places on the town map.
NAMED_ENUM(Type_House_In_Town, None = -1, House_Normal, House_Haunted, House_Mall, House_Noel, House_Makeup_Salon, House_Hair_Salon,
           House_Beach, School, Build_House_1, Build_House_2, Build_House_3, Build_House_4, Build_House_5, House_Hospital, Total)

NAMED_ENUM(Type_Floor, Floor_1, Floor_2, Floor_1_Gate, Floor_1_Backyard, Floor_1_Basement, Floor_3, Floor_2_F2, Floor_4, Total)

/// Where a change of scene came from and goes to.
NAMED_ENUM(Type_Action_Change_Scene, Loading_To_Home, Home_To_Character, Character_To_Home, Room_To_Home, Home_To_Room_Normal,
           Room_Normal_Floor_1_To_Floor_2, Room_Normal_Floor_2_To_Floor_1, House_To_Character, Home_To_House_Haunted,
           Home_To_Room_Haunted_Gate_F1, Home_To_Room_Haunted_F1, Home_To_Room_Haunted_Backyard_F1, Home_To_Room_Haunted_Basement_F1,
           Home_To_Room_Haunted_F2, Home_To_House_Mall, Home_To_Room_Mall_Floor_1, Home_To_House_Noel, Home_To_Room_Noel_Floor_1,
           Home_To_House_Makeup_Salon, Home_To_Room_Makeup_Salon_Floor_1, Home_To_House_Hair_Salon, Home_To_Room_Hair_Salon_Floor_1,
           Home_To_House_Beach, Home_To_Room_Beach_Floor_1, Home_To_School, Home_To_School_Yard, Home_To_School_Class,
           Home_To_School_Class_F2, Home_To_School_Carteen, Home_To_School_Gymnasium, Home_To_Room_Mall_Floor_2, Home_To_Room_Mall_Floor_3,
           Home_To_Build_House_1, Home_To_Build_House_2, Home_To_Build_House_3, Home_To_Build_House_4, Home_To_Build_House_5)

/// On also means open, lit or running; None counts as absent.
NAMED_ENUM(Status_Object, None = -1, On, Off, Status_1, Status_2, Status_3, Status_4, Status_5, Status_6, Status_7, Status_8, Status_9,
           Status_10, Status_11, Status_12, Status_13, Status_14, Status_15)

NAMED_ENUM(Type_Direction, Left, Right, Top, Bottom, All, None, Left_Right, Top_Right, Top_Left, Top_Left_Right, Top_Move_Left_Right)

/// What a character does: emotions below 1000, then the movements of its body.
NAMED_ENUM(Type_Anim_Character, None = -1, Happy, Angry, Naughty, Appetite, Disappointed, Crying, Shy, Surprised, Love, Cold, Frighten,
           Smile, Asleep, Sad, Nausea, Laugh_dung, Burp, Confused, Dead, Determined, Excited, Fawning, Hooray, Idea, Just_right, Scared,
           Shrug, Sweat, Thinking, Tired, Tongue_out, Heart, Wave, Idle = 1000, Hold, Hold_To_Left, Hold_To_Left_Idle, Hold_To_Left_To_Idle,
           Hold_To_Right, Hold_To_Right_Idle, Hold_To_Right_To_Idle, Put_Down, Hand_Shake, Idle_To_Sit, Sit, Idle_To_Lie, Lie, Eat, Eat_Sit,
           Slide, Slide_To_Idle, Idle_To_Put_Hand_Left, Idle_To_Put_Hand_Right, Swim_Idle, Swim, Play_Ball, Piano, Sing1, Sing2, Sing3,
           Emote_Sit_Eat_Happy, Emote_Sit_Heart, Emote_Sit_Laugh, Dance1, Dance2, Dance3, Guitar1, Guitar2, Guitar3, Hair_HairDryer,
           Hair_HairDryer1, Hair_Scissor, Hair_Scissor1, Hair_Trimmer, Hair_Trimmer1, hamieng, Cheer_1, Cheer_2, Emote_Eat_Happy, Play_Harp,
           Play_Drum, Playing_Musical)

NAMED_ENUM(Type_Hand, None = -1, Left, Right, Foot_Left, Foot_Right)
NAMED_ENUM(Type_Character, User, Default, NPC)
NAMED_ENUM(Type_Body, Small, Medium, High)
NAMED_ENUM(Type_Tab_Make_Up, None = -1, Tab_Body, Tab_Color_Skin, Tab_Eye, Tab_Mouth, Tab_Eyebrow, Tab_Cheek, Tab_Hair, Tab_Hat, Tab_Shirt,
           Tab_Pant, Tab_Jacket, Tab_Dress, Tab_Shoe, Tab_Accessory, Tab_Hair_After, Glass_Check_Unlock = 1000)
NAMED_ENUM(Type_Tab_Group_Character, All, Default_Body_Small, Default_Body_Medium, Default_Body_Huge, Player_Creater, Total)

NAMED_ENUM(Type_Tutorials, Tut_Start_Game, Tut_Create_Character, Tut_Shop, Count_Enter_House)
NAMED_ENUM(Type_Reward_Popup, First_Reward_In_Day, Is_Show_Popup)
NAMED_ENUM(Type_Param_Change_Scene, Go_To_Room_Make_Up, First_Open_Room_Make_Up)

NAMED_ENUM(Status_Food, Not_Cook, Cooked)
NAMED_ENUM(Step_Plant_Tree, None = -1, Step_0, Step_1, Step_2, Step_3, Step_4, Step_5, Step_6, Step_7, Step_8, Step_9, Step_10)
NAMED_ENUM(Type_Tree_Plant, Flower, Flower_Build_House_1)
NAMED_ENUM(Type_Water_Color, None = -1, White = 2, Pink, Yellow, Green)
NAMED_ENUM(Type_Area_Paint, Area_A, Area_B, Area_C, Area_D)
NAMED_ENUM(Type_Tile_Floor, None = -1, Floor_1_San_Gho, Floor_2_San_Da, Floor_3_San_Cam_Thach, Floor_4_San_Hoa, Color = 10000)
NAMED_ENUM(Type_Tile_Wall, None = -1, PW001, PW002, PW003, PW004, Color = 10000)

NAMED_ENUM(Type_Main_Mission, Mission_Daily)
NAMED_ENUM(Type_Mission, Eat_Noel_Cake, Eat_Donut_Cake, Eat_Hamburger, Haunted_Puzzle, Noel_Puzzle, Find_Monkey, Change_Clothes,
           Love_Letter, Find_Toy, Planting, Noel_Gift, Make_Up, Shoping, Total)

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
NAMED_ENUM(Type_Sub_Float, House_Float)
