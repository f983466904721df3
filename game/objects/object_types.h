#pragma once
#include "engine/base/vec.h"
#include "game/core/thing_types.h"

/// What a thing is. Each kind lists its roles; rules of the game ask for them.
NAMED_ENUM(Type_Base_Object, Normal = -1, Has_Click = 0, Is_Door = 1, Is_Book = 2, Is_Food = 3, Is_Bookshelf = 4, Is_Lid = 5,
           Is_Table_Dinner = 6, Is_Character = 7, Is_Clothes = 8, Is_Clothes_Hanger = 9, Is_Ball = 10, Is_Makeup_Character_Controller = 11,
           Is_Rotation_Object = 12, Has_Interact_With_Character = 13, Is_Recycle_Bin = 14, Is_Plant_Tree = 15, Has_Fill_Water = 16,
           Object_Makeup_Controller = 17, Hair_Spray_Bottle = 18, Is_Obj_Holder = 19, Is_Object_Move_Water = 20, Is_Object_Move = 21,
           Is_Holder_Clothes_Hanger = 22, Is_Seabed = 23, Is_Obj_Holder_Move = 24, Is_Holder_Special_Object = 25,
           Is_Auto_Move_Object_In_Stack = 26, Is_Door_Toilet = 27, Is_Drop_Auto_Move = 28, Is_Can_Holder_Book = 29, Collider_Drag_Top = 30,
           Is_Box = 31, Is_Holder_Check_Auto_Move_Horizontal = 32, Light_Above_Curtain = 33, Is_Toilet = 34, Is_Multi_State_Drag_Drop = 35,
           Is_Multi_State_Drag_Drop_Holder = 36, Bathtub = 37, Water_Bathtub = 38, Is_Object_Rotation = 1000, Is_Chest_Lid = 1001,
           Is_Bed = 1002, Is_Pendulum_Clock_Holder = 1003, Is_Slide_Vertical = 1004, Is_HLW_Poison = 1005, Is_Sand_Castle = 1006,
           Is_Towel = 1007, Is_Towel_Hanger = 1008, Is_Rollong_Cabinet_Holder = 1009, Is_Football = 1010, Is_Basketball = 1011,
           Anchor_Sprite_Not_Bottom = 1012, Is_Custom_Painting = 1013, Is_One_Hand_Instrument = 1014, Board_Eraser = 1015,
           Is_Two_Hand_Instrument = 1016, Is_Box_Lid = 1017, Is_Umbrella = 1018, Is_Egg_Mall_T2 = 2000, Is_Toy_Mall_T2 = 2001,
           Is_Egg_Toy_Mall_T2 = 2002)

using Role_List = std::vector<Type_Base_Object>;

/// How a newly made object finds its place once it is restored.
enum class Type_Create_From_New { None, Normal, From_Build, From_Build_Long_Click };

/// Whether things that come near a holder go where they are let go, or to the points kept for their kind.
NAMED_ENUM(Type_Auto_Move, Normal, Special)

/// Why an object moves by itself.
NAMED_ENUM(Type_Auto_Moving, None = -1, Special_Object, Drop_Obj_Above_Character, Drop_Obj_Above_Door, Auto_Move_Object_Normal,
           Auto_Move_Stack, Auto_Move_Character, Auto_Move_Object_Into_Bound, Move_Object_Into_Seabed, Auto_Move_Object_In_Stack,
           Drop_And_Auto_Move, Auto_Move_Book, Drop_Obj_Above_Door_Auto)

/// Where an object flies to, and the side from which it comes there.
struct Model_Auto_Move
{
    Type_Direction m_Type_Direction = Type_Direction::Left;
    Vec2 m_Pos_Auto_Move; ///< for its foot, in the world
};

/// The colour of the bin in which a thing belongs.
NAMED_ENUM(Type_Recycle_Bin, Normal, Green, Red, Blue, Lock_Move_Into_Trash)
