#include "engine/time/clock.h"
#include "game/objects/info_build_object.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/drag/drop_choice.h"
#include "game/drag/drop_view.h"
#include "game/drag/seen_place.h"
#include "game/objects/doors/base_object_door.h"
#include "game/saved/data_manager.h"

// A door keeps nothing itself: what is let go above it goes on to what is behind it.

/// While it stands open, the first of its holders that takes the thing.
static Base_Object* Get_Holder_Of_Open_Door(const Base_Object& start, const Base_Object_Door& door)
{
    if (door.Get_Status_Object() != Status_Object::On) return nullptr;
    std::vector<Base_Object*> holders;
    for (auto& holder : door.m_New_Target_Drop)
        if (holder) holders.push_back(holder.Get());
    auto pairs = See_Targets(start, holders);
    Drop_Choice choice = Choose_Among(List_Of(pairs), false);
    return choice.target ? holders[size_t(choice.target - pairs.data())] : nullptr;
}

void Base_Drag_And_Drop::Drop_Obj_Above_Door(Base_Object& start, Base_Object& target, Base_Object* parent)
{
    auto* door = dynamic_cast<Base_Object_Door*>(&target);
    if (!door) return Set_Auto_Move_Object_Into_Bound(start, parent);
    if (Base_Object* holder = Get_Holder_Of_Open_Door(start, *door)) return Set_Drop_Object(start, *holder, parent);
    if (!door->m_Is_Auto_Detect_Target_Drop) return Fall_Behind_Door(start, *door, parent);

    // It slides behind the door and looks for a holder there.
    Has_Gone_To(start, target, parent);
    start.m_Is_Allow_Drag_And_Drop = false;
    start.Set_Auto_Move_V2(Type_Auto_Moving::Drop_Obj_Above_Door_Auto,
                           door->Get_Pos_Move_In_Door(start.Get_Pos_Foot().x) + start.Get_Foot_To_Wrapper(), nullptr);
}

/// A door may be wider than what is behind it.
static float Get_X_Inside(const Base_Object& start, const Base_Object& holder, float x)
{
    if (!holder.m_Collider_Can_Move) return x;
    const Released seen = See_Target(start, holder).start;
    const Rect surface = holder.m_Collider_Can_Move->Bounds();
    const float from = surface.min.x + seen.foot.x - seen.bounds.min.x, to = surface.max.x - (seen.bounds.max.x - seen.foot.x);
    return from > to ? surface.Centre().x : std::clamp(x, from, to);
}

/// Down to the line that the door draws, into the holder that it names, else onto the floor below.
void Base_Drag_And_Drop::Fall_Behind_Door(Base_Object& start, Base_Object_Door& door, Base_Object* parent)
{
    Data_Manager* room = Data_Manager::Instance.Get();
    bool is_Character = start.Get_Is_Character();
    Vec2 here = start.Get_Node().Position(), place = door.Get_Pos_Drop(here.x, is_Character);
    Base_Object* holder = door.Get_Target_Drop(is_Character);
    if (is_Character && holder && !holder->Get_Is_Allow_Holder_Character()) holder = nullptr; // nobody lives in a cupboard
    if (!holder && room) {
        holder = room->Get_Floor_Of_Room(here, start);
        if (!is_Character) holder = room->Get_Floor_Of_Room(here, holder);
        if (holder) place.y = holder->Get_Bottom_Right_Check_Move().Position().y;
    }
    if (!holder) return;
    if (room && Built_House::Get()) {
        place.y -= Random_Float(0.05f, 0.08f);
        if (holder->Get_Is_Floor()) holder = room->Get_Floor_Of_Room(place, holder);
    }
    if (!door.m_Point_Holder_Drop_Left && !holder->Get_Is_Floor()) place.y = holder->Get_Pos_Drop_X(here.x).y;
    if (!holder->Get_Is_Floor()) place.x = Get_X_Inside(start, *holder, place.x);
    place = Get_Seen_Place(start, *holder, place);
    Type_Direction way = place.x == here.x ? Type_Direction::Top : Type_Direction::All;
    Fly(start, *holder, parent, Type_Auto_Moving::Drop_Obj_Above_Door, {way, place}, Type_Anim_Character::Put_Down);
}
