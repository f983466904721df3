#include "game/objects/holders/base_object_holder_normal.h"

#include "game/objects/doors/base_object_door.h"
#include "game/objects/object_companion.h"

REGISTER_COMPONENT(Base_Object_Holder_Normal)
REGISTER_COMPONENT(Base_Object_Holder_Normal_Move)
REGISTER_COMPONENT(Base_Object_Holder_Bound)
REGISTER_COMPONENT(Base_Object_Click_Closet)

static constexpr float Seat_Reach = 1.5f; // from the seat of somebody's trousers
static constexpr float Seat_Width = 1;    // nobody else sits closer

bool Base_Object_Holder_Normal::Get_Is_Taken(Vec2 seat, const Base_Object* newcomer) const
{
    return std::ranges::any_of(Get_All_Character(), [&](Base_Object* sitter) {
        return sitter != newcomer && std::abs(sitter->Get_Pos_Foot().x - seat.x) < Seat_Width;
    });
}

std::optional<Vec2> Base_Object_Holder_Normal::Get_Pos_Auto_Move_Character(Vec2 point, const Base_Object* newcomer) const
{
    auto& seats = m_Pos_Default_Auto_Move_Character;
    if (seats.empty()) return m_Pos_Default_Auto_Move.empty() ? std::nullopt : std::optional(m_Pos_Default_Auto_Move.front().Position());
    const bool sits_here = newcomer && newcomer->Get_Obj_Parent() == this; // others may sit right behind
    return std::ranges::min_element(seats, {}, [&](const Mark& seat) {
        return std::pair(!sits_here && Get_Is_Taken(seat.Position(), newcomer), Distance(seat.Position(), point));
    })->Position();
}

std::optional<Vec2> Base_Object_Holder_Normal::Get_Pos_Of_Sitter(const Base_Object& person) const
{
    for (Object_Companion* companion : Get_Companions())
        if (auto place = companion->Get_Pos_Of_Sitter(person)) return place;
    auto seat = Get_Pos_Auto_Move_Character(person.Get_Pos_Sit(), &person);
    if (seat && !m_Is_Using_Point_Bottom_Check_Auto_Move) seat->y -= person.Get_Pos_Sit().y - person.Get_Pos_Foot().y;
    return seat;
}

bool Base_Object_Holder_Normal::Check_Is_Auto_Move_Character(const Base_Object& object, Vec2 sit_point) const
{
    if (!Get_Is_Auto_Move_Character() || Get_Part_Of_Anim_Character()) return false;
    Vec2 seat = *Get_Pos_Auto_Move_Character(sit_point, &object);
    if (Get_Is_Taken(seat, &object)) return false;
    return !object.Get_Is_Character() || Distance(sit_point, seat) < Seat_Reach;
}

// ---- cupboards ----

/// By now all in it is there. Not before, because things restore themselves only where they can be seen.
void Base_Object_Click_Closet::Init_Create_Data()
{
    m_Is_Filled = true;
    Update_Shelves();
}

void Base_Object_Click_Closet::Show_Status(Status_Object status)
{
    Base_Object_Holder_Normal::Show_Status(status);
    m_Is_Open = status == Status_Object::On;
    Update_Shelves();
}

void Base_Object_Click_Closet::Update_Shelves()
{
    if (!m_Is_Filled) return;
    for (Base_Object* shelf : Get_All_Obj_Sub())
        if (shelf->m_Obj_Door_Owner == this) Set_Shelf_Open(*shelf, *this, m_Is_Open, m_Is_Lock_Drag_Child_When_Close);
}
