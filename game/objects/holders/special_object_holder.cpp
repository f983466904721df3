#include "game/objects/holders/special_object_holder.h"

#include "game/objects/holders/base_object_holder_normal.h"
#include "game/objects/movables/base_object_move.h"

REGISTER_COMPONENT(Base_Object_Holder_Special_Object)

Vec2 Get_Delta_Position_With_Hand(const Base_Object& object)
{
    if (auto* movable = dynamic_cast<const Base_Object_Move*>(&object)) return movable->Get_Delta_Position_With_Hand();
    if (auto* holder = dynamic_cast<const Base_Object_Holder_Normal_Move*>(&object)) return holder->Get_Delta_Position_With_Hand();
    return {};
}

std::optional<Vec2> Base_Object_Holder_Special_Object::Get_Pos_Auto_Move(Vec2 point, const Base_Object* arriving) const
{
    std::optional<Vec2> nearest;
    for (const Mark& mark : m_All_Pos_Auto_Moves) {
        Vec2 place = mark.Position();
        auto is_there = [&](Base_Object* child) {
            Vec2 grip = child->Get_Pos_Foot();
            if (!m_Is_Using_Point_Bottom_Check_Auto_Move) grip += Get_Delta_Position_With_Hand(*child);
            return child != arriving && std::abs(grip.x - place.x) < m_Distance_Check_Between;
        };
        if (std::ranges::any_of(Get_Children(), is_there)) continue;
        if (!nearest || Distance(place, point) < Distance(*nearest, point)) nearest = place;
    }
    return nearest;
}

bool Base_Object_Holder_Special_Object::Check_Is_Auto_Move(const Base_Object& object) const
{
    if (Get_Node().Is_Inside(object.Get_Node()) || !Check_Has_Key_Auto_Move(object.Get_Curr_Type_Object())) return false;
    Base_Object* holder = Get_Obj_Parent();
    if (holder && holder->Get_Is_Lock_Move(object.Get_Curr_Type_Object())) return false;
    if (Get_Child_Count(object.Get_Id()) >= int(m_All_Pos_Auto_Moves.size())) return false;
    Vec2 grip = object.Get_Pos_Foot();
    if (!m_Is_Using_Point_Bottom_Check_Auto_Move) grip += Get_Delta_Position_With_Hand(object);
    auto place = Get_Pos_Auto_Move(grip, &object);
    return place && Distance(*place, grip) < m_Distance_Auto_Move && Get_Fits_Below_Tops(object);
}

/// Inside a compartment nothing may stick out above it.
bool Base_Object_Holder_Special_Object::Get_Fits_Below_Tops(const Base_Object& object) const
{
    if (m_All_Pos_Auto_Moves.empty()) return true;
    float below_grip = object.Get_Pos_Foot().y + Get_Delta_Position_With_Hand(object).y - object.Get_Min_Y();
    float top = m_All_Pos_Auto_Moves.front().Position().y + object.Get_Height_Include_Child() - below_grip;
    constexpr int deepest = 50;
    Base_Object* holder = Get_Obj_Parent();
    for (int depth = 0; holder && depth < deepest; ++depth, holder = holder->Get_Obj_Parent())
        if (auto* around = dynamic_cast<Base_Object_Holder*>(holder);
            around && around->m_Type_Obj_Holder == Type_Obj_Holder::Holder_Bound_Top && top > around->Get_Max_Y())
            return false;
    return true;
}

Base_Object* Base_Object_Holder_Special_Object::Get_Obj_Parent() const
{
    return m_Base_Object_Connect ? m_Base_Object_Connect->Get_Obj_Parent() : Base_Object::Get_Obj_Parent();
}

void Base_Object_Holder_Special_Object::Check_Auto_Move_Done(Base_Object& child)
{
    Call_All(m_On_Auto_Move_Done);
    child.Re_Update_Layer_V2(false);
}
