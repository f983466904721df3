#include "game/objects/collider_drag_object.h"

void Object_Settings::Read_Fields(Field_Reader& reader)
{
#define READ(...) reader.Read(#__VA_ARGS__, __VA_ARGS__)
    READ(m_Type_Base_Object, m_Price, m_Obj_Door_Owner, m_Is_Has_Children, m_Is_Has_Children_In_Water,
         m_Is_Not_Allow_Holder_Character);
    READ(m_Pos_Top_Right, m_Pos_Bottom_Left, m_Pos_Top_Right_Check_Move, m_Pos_Top_Left_Check_Move,
         m_Pos_Bottom_Right_Check_Move, m_Pos_Bottom_Left_Check_Move, m_Point_Check_Inside_Object,
         m_All_Point_Check_Auto_Moves, Coin_Spawn_Position);
    READ(m_Collider_Can_Move, m_Collider_Auto_Move, m_Collider_Check_Drop_Front);
    READ(m_Is_Allow_Drag_And_Drop, m_Is_Lock_Drag, m_Is_Lock_All_Drag_Drop, m_Is_Lock_Moving, m_Is_Checking_Type_Sub_Object,
         m_Is_Only_Using_Allow_Drag_Drop, m_Is_Skip_Check_When_On_Mouse_Up, m_Is_Allways_Check_Click,
         m_Apply_All_Obj_Drop_Front, m_Is_Lock_Drop_Obj_In_Font, m_Is_Skip_Check_Drop, m_Is_Skip_Check_Drop_Character,
         m_Is_Only_Check_Child_When_On_Mouse_Up);
    READ(m_Is_Lock_Bound, m_Is_Only_Using_Bound_To_Character, m_Direction_Lock_Bound, m_Offset_Lock_Bound_Left,
         m_Offset_Lock_Bound_Right, m_Key_Lock_Move);
    READ(m_Type_Auto_Move, m_Limit_Object_Auto_Move, m_Key_Default_Auto_Move, m_Pos_Default_Auto_Move);
    READ(m_Scale_Click_X, m_Scale_Click_Y, m_Is_Lock_Anim_Click, m_Is_Custom_Click_Sound,
         m_Is_Skip_Sound_Click, m_All_Obj_Not_Scale_When_Drag, m_Data_Group_Anim_World_With_Character);
    READ(m_Is_Lock_Order_In_Layer, m_Is_Lock_Sorting_Group, m_Is_Using_Mask);
    READ(m_Target_Recycle_Bin, m_Is_Forever_Destroy);
    READ(m_Is_Skip_Create_Data, m_Dont_Update_Posititon_When_Start, m_Angle_Dragging, m_Is_Move_Straight, g);
#undef READ
}
