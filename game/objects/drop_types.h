#pragma once

/// What a target offers to a thing that is let go above it.
enum class Type_Target_Check_Drop {
    None,                     ///< not this one: ask the next
    Normal,                   ///< stays where it is, on the target
    Auto_Move,                ///< flies to a place on it
    Drop,                     ///< falls straight into it
    Merge_Food,
    Auto_Move_Character,      ///< sits down on it
    Auto_Move_Floor,          ///< back onto the floor of the room
    Auto_Move_Stack,          ///< onto another of its kind
    Auto_Move_Special_Object, ///< into a slot
    Auto_Move_Stack_Obj_Move, ///< onto the one spot that it keeps for this kind
    Move_Into_Recycle_Bin
};

/// Who asks where something goes. Only a finger's release lets two foods merge.
enum class Type_Check_Target_Drop {
    Drop_From_On_Mouse_Up = 0,
    Drop_From_Build = 1,
    Drop_From_Create_Data = 2,
    Drop_Obj_Above_Door_Auto = 3,
    Set_Auto_Move_Special_Object = 4,
    End_Drop_Shoot_Ball = 5,
    End_Drop_Basketball_Ball = 6,
    Remove_Object_Out_Hand = 7,
    From_Spawn_Object_Controller_Click = 8,
    Start_Drop_Obj_Above_Character = 9
};
