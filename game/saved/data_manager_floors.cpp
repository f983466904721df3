#include "game/objects/base_object.h"
#include "game/saved/data_manager.h"

void Data_Manager::Update_All_Floor(const std::vector<Ref<Base_Object>>& floors)
{
    m_All_Floor_Of_Room.insert(m_All_Floor_Of_Room.end(), floors.begin(), floors.end());
}

void Data_Manager::Remove_Out_Floor(const Model_Key_Object& key)
{
    for (auto& floor : m_All_Floor_Of_Room) {
        if (!floor) continue;
        floor->Remove_Children(key);
        floor->Save_Data();
    }
}

Base_Object* Data_Manager::Get_Floor_Of_Room(Vec2 point, Base_Object* normal) const
{
    for (auto& floor : m_All_Floor_Of_Room)
        if (floor && floor->m_Collider_Can_Move && floor->m_Collider_Can_Move->Contains(point)) return floor.Get();
    return normal;
}

/// The first usable surface above or below the point takes it, whatever its height; people only take floors and what
/// lets people stand on it. Where there is none, the nearest does.
Base_Object* Data_Manager::Get_Floor_Of_Room(Vec2 point, const Base_Object& moved) const
{
    if (m_All_Floor_Of_Room.empty()) return m_Floor_Of_Room.Get();
    if (m_All_Floor_Of_Room.size() == 1) return m_All_Floor_Of_Room.front().Get();

    Type_Object kind = moved.Get_Key().m_Type_Object;
    bool is_person = kind == Kinds::Character || kind == Kinds::Character_Default;
    auto takes = [&](const Base_Object& floor) {
        return !floor.Get_Is_Lock_Move(kind) &&
               (!is_person || floor.Get_Is_Floor() || floor.Get_Is_Allow_Holder_Character());
    };
    Base_Object* nearest = nullptr;
    float least = INFINITY;
    for (auto& floor : m_All_Floor_Of_Room) {
        if (!floor || !floor->m_Collider_Can_Move || !takes(*floor)) continue;
        if (floor->Check_Is_Inside_Collider_Can_Move(point)) return floor.Get();
        float distance = Distance(point, floor->m_Collider_Can_Move->Bounds().Centre());
        if (distance < least) least = distance, nearest = floor.Get();
    }
    return nearest ? nearest : m_All_Floor_Of_Room.front().Get();
}

float Data_Manager::Get_Min_X_Room() const
{
    return m_Pos_Bottom_Left_Room.Position().x;
}
float Data_Manager::Get_Max_X_Room() const
{
    return m_Pos_Top_Right_Room.Position().x;
}
float Data_Manager::Get_Max_Y_Room() const
{
    return m_Pos_Top_Right_Room.Position().y;
}
float Data_Manager::Get_Min_Y_Room() const
{
    return m_Pos_Bottom_Left_Room.Position().y;
}
