#pragma once

/// What a target offers to a thing that is let go above it.
enum class Type_Target_Check_Drop
{
    None = -1,                ///< not this one: ask the next
    Normal = 0,               ///< stays where it is, on the target
    Auto_Move = 1,            ///< flies to a place on it
    Drop = 2,                 ///< falls straight into it
    Merge_Food = 3,
    Auto_Move_Character = 4,  ///< sits down on it
    Auto_Move_Floor = 5,      ///< back onto the floor of the room
    Auto_Move_Stack = 6,      ///< onto another of its kind
    Auto_Move_Special_Object = 7, ///< into a slot
    Auto_Move_Stack_Obj_Move = 8, ///< onto the one spot that it keeps for this kind
    Drop_And_Auto_Move = 9,   ///< falls into it and slides to the nearer end
    Move_Into_Recycle_Bin = 10,
    Auto_Move_Book = 11,
    Drop_Front_Object = 12    ///< in front of it
};

/// Who asks where something goes. Only a finger's release lets two foods merge.
enum class Type_Check_Target_Drop
{
    Drop_From_On_Mouse_Up = 0, Drop_From_Build = 1, Drop_From_Create_Data = 2, Drop_Obj_Above_Door_Auto = 3,
    Set_Auto_Move_Special_Object = 4, End_Drop_Shoot_Ball = 5, End_Drop_Basketball_Ball = 6, Remove_Object_Out_Hand = 7,
    From_Spawn_Object_Controller_Click = 8, Start_Drop_Obj_Above_Character = 9
};

/// What lies right under a released thing and is asked before everything else.
enum class Type_Check_Drop_Above { None = -1, Character = 0, Door = 1, Clothes_Hanger = 2 };
