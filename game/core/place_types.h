#pragma once
#include "engine/base/named_enum.h"

/// The places of the game, and how they are papered. Names and numbers stand in players' saved worlds: once shipped they never
/// change, odd spellings included.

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

NAMED_ENUM(Type_Area_Paint, Area_A, Area_B, Area_C, Area_D)
NAMED_ENUM(Type_Tile_Floor, None = -1, Floor_1_San_Gho, Floor_2_San_Da, Floor_3_San_Cam_Thach, Floor_4_San_Hoa, Color = 10000)
NAMED_ENUM(Type_Tile_Wall, None = -1, PW001, PW002, PW003, PW004, Color = 10000)
