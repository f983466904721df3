#include "game/objects/floors_of_room.h"

#include "game/objects/holders/base_object_holder_normal.h"

void Floors_Of_Room::Update_All_Floor(const std::vector<Ref<Base_Object>>& floors)
{
    m_All_Floor_Of_Room.insert(m_All_Floor_Of_Room.end(), floors.begin(), floors.end());
}

Base_Object* Floors_Of_Room::Get_Floor_Of_Room(Vec2 point, Base_Object* normal) const
{
    for (auto& floor : m_All_Floor_Of_Room)
        if (floor && floor->m_Collider_Can_Move && floor->m_Collider_Can_Move->Contains(point)) return floor.Get();
    return normal;
}

static bool Is_Person(const Base_Object& object)
{
    Type_Object kind = object.Get_Curr_Type_Object();
    return kind == Kinds::Character || kind == Kinds::Character_Default;
}

static bool Sits_On(const Base_Object& moved, const Base_Object& floor)
{
    auto* seats = Is_Person(moved) ? dynamic_cast<const Base_Object_Holder_Normal*>(&floor) : nullptr;
    return seats && seats->Get_Is_Auto_Move_Character() && seats->m_Collider_Auto_Move &&
           seats->m_Collider_Auto_Move->Contains(moved.Get_Pos_Sit());
}

static bool Stands_On(const Base_Object& moved, const Base_Object& floor)
{
    return !Is_Person(moved) || floor.Get_Is_Floor() || floor.Get_Is_Allow_Holder_Character();
}

/// The first usable surface above or below the point takes it, whatever its height. Where there is none, a seat does,
/// or else the nearest surface.
Base_Object* Floors_Of_Room::Get_Floor_Of_Room(Vec2 point, const Base_Object& moved) const
{
    if (m_All_Floor_Of_Room.empty()) return m_Floor_Of_Room.Get();
    if (m_All_Floor_Of_Room.size() == 1) return m_All_Floor_Of_Room.front().Get();

    std::vector<Base_Object*> usable;
    for (auto& floor : m_All_Floor_Of_Room)
        if (floor && floor->m_Collider_Can_Move && (Sits_On(moved, *floor) || Stands_On(moved, *floor))) usable.push_back(floor.Get());
    if (usable.empty()) return m_All_Floor_Of_Room.front().Get();

    auto below = std::ranges::find_if(usable, [&](auto* floor) { return floor->Check_Is_Inside_Collider_Can_Move(point); });
    if (below != usable.end()) return *below;
    auto seat = std::ranges::find_if(usable, [&](auto* floor) { return Sits_On(moved, *floor); });
    if (seat != usable.end()) return *seat;
    return *std::ranges::min_element(usable, {},
                                     [&](auto* floor) { return Distance(point, floor->m_Collider_Can_Move->Bounds().Centre()); });
}
