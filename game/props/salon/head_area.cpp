#include "game/props/salon/head_area.h"

#include "game/characters/people_in_room.h"

/// Counted from the mouth, and upwards 1 is the middle of the head. Generous: they are meant for small fingers.
static constexpr Rect Areas[] = {
    {{-2.1f, 0.9f}, {2.1f, 4.2f}}, // hair
    {{-1.6f, 0.8f}, {1.6f, 2.3f}}, // brows
    {{-1.6f, 0.1f}, {1.6f, 1.25f}}, {{-1.1f, -1.1f}, {1.1f, 0.7f}}, {{-1.8f, -0.9f}, {1.8f, 2}},
};

static Vec2 Get_Place_On_Head(const Tile_Character& who, Vec2 point)
{
    Vec2 mouth = who.Get_Rig().Point(Rig_Point::Mouth), up = who.Get_Rig().Point(Rig_Point::Head) - mouth, there = point - mouth;
    return Vec2{Cross(there, up), Dot(there, up)} / Dot(up, up);
}

/// Beside the face it hangs further down.
static bool Is_On_Long_Hair(const Tile_Character& who, Vec2 place, Vec2 point)
{
    constexpr float beside_face = 1.4f;
    const Rig& rig = who.Get_Rig();
    const Vec2 touched = who.Get_Node().To_Local(point);
    return std::abs(place.x) > beside_face &&
           (rig.Local_Bounds("hair_front").Contains(touched) || rig.Local_Bounds("hair_back").Contains(touched));
}

Tile_Character* Find_Head(Head_Area area, Vec2 point)
{
    if (area == Head_Area::Hair_Below) {
        constexpr Vec2 drops_fall{0, -0.4f};
        Tile_Character* who = Find_Head(Head_Area::Hair, point);
        return who ? who : Find_Head(Head_Area::Hair, point + drops_fall);
    }
    const Rect& wanted = Areas[size_t(area)];
    Tile_Character* nearest = nullptr;
    float least = 0;
    if (!People_In_Room::Instance) return nullptr;
    for (auto& who : People_In_Room::Instance->Get_All_Character()) {
        if (!who || !who->Get_Node().Is_Active()) continue;
        Vec2 place = Get_Place_On_Head(*who, point);
        float distance = Distance(place, wanted.Centre());
        const bool is_there = wanted.Contains(place) || (area == Head_Area::Hair && Is_On_Long_Hair(*who, place, point));
        if (!is_there || (nearest && distance >= least)) continue;
        nearest = who.Get();
        least = distance;
    }
    return nearest;
}
