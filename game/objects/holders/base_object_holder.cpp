#include "game/objects/holders/base_object_holder.h"

REGISTER_COMPONENT(Base_Object_Holder)
REGISTER_COMPONENT(Base_Object_Floor)

static constexpr float Book_Takes = 0.2f; // a place closer to a book than this is its own
static constexpr float Book_Width = 0.3f; // of one that stands

void Base_Object_Holder::Create()
{
    if (!m_All_Pos_Auto_Move_Book.empty() || !Get_Is_Type_Base_Object(Type_Base_Object::Is_Can_Holder_Book)) return;
    Vec2 left = Get_Point_Holder_Drop_Left().local, right = Get_Point_Holder_Drop_Right().local;
    int count = int((right.x - left.x) / Book_Width);
    float margin = (right.x - left.x - float(count) * Book_Width) / 2;
    for (int i = 0; i < count; ++i)
        m_All_Pos_Auto_Move_Book.push_back({Get_Node(), {left.x + margin + (float(i) + 0.5f) * Book_Width, left.y}});
}

Mark Base_Object_Holder::Get_Point_Holder_Drop_Left() const
{
    return m_Point_Holder_Drop_Left ? m_Point_Holder_Drop_Left : Base_Object::Get_Point_Holder_Drop_Left();
}

Mark Base_Object_Holder::Get_Point_Holder_Drop_Right() const
{
    return m_Point_Holder_Drop_Right ? m_Point_Holder_Drop_Right : Base_Object::Get_Point_Holder_Drop_Right();
}

std::vector<int> Base_Object_Holder::Get_All_Pos_Auto_Move_Empty() const
{
    auto takes = [](const Base_Object& thing, Vec2 place) {
        if (thing.Get_Is_Type_Base_Object(Type_Base_Object::Is_Book)) return Distance(thing.Get_Pos_Foot(), place) < Book_Takes;
        return place.x > thing.Get_Min_X() - Book_Width / 2 && place.x < thing.Get_Max_X() + Book_Width / 2;
    };
    std::vector<int> free;
    for (int slot = 0; slot < int(m_All_Pos_Auto_Move_Book.size()); ++slot)
        if (std::ranges::none_of(Get_Children(), [&](Base_Object* thing) { return takes(*thing, Get_Pos_Auto_Move_Book(slot)); }))
            free.push_back(slot);
    return free;
}

std::optional<int> Base_Object_Holder::Check_Is_Can_Auto_Move_Book(Vec2 point) const
{
    auto free = Get_All_Pos_Auto_Move_Empty();
    auto nearest = std::ranges::min_element(free, {}, [&](int slot) { return Distance(Get_Pos_Auto_Move_Book(slot), point); });
    return nearest == free.end() ? std::nullopt : std::optional(*nearest);
}
