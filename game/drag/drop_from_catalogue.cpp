#include "game/building/custom_house_manager.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/saved/data_manager.h"

/// What comes out of the catalogue falls past shelves and tables that hang or stand higher, onto the lowest thing below it.
/// There it finds its place as if it had been let go.
void Base_Drag_And_Drop::Check_Target_Drop_From_Build_House(Base_Object& start)
{
    if (Custom_House_Manager::Instance && Custom_House_Manager::Instance->Place_New(start)) return;
    constexpr float from_edge = 0.5f;
    const float bottom = Data_Manager::Instance->Get_Min_Y_Room() + from_edge;
    float lowest = INFINITY;
    for (Vec2 top : {start.Get_Pos_Top_Right_Raycast(), start.Get_Pos_Top_Left_Raycast(), start.Get_Pos_Center_Top_Raycast()})
        for (Base_Object* below : Objects_Below(top)) {
            if (below == &start || below->m_Is_Lock_Drag || start.Get_Is_Has_Object_In_Child(below->Get_Id())) continue;
            float y = below->Get_Pos_Bottom_Left().y;
            if (y > bottom) lowest = std::min(lowest, y);
        }
    start.Get_Wrapper()->Set_Parent(nullptr);
    start.Set_Drop_From_Build({start.Get_Node().Position().x, lowest == INFINITY ? bottom : lowest});
}
