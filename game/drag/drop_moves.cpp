#include "game/drag/base_drag_and_drop.h"
#include "game/drag/drop_view.h"
#include "game/drag/placement.h"
#include "game/objects/object_companion.h"
#include "game/saved/data_manager.h"

using Drop = Type_Target_Check_Drop;

/// Things that fall onto a floor come to rest this far below its upper edge, not half in the wall.
static constexpr float Floor_Margin = 0.05f;

/// Behind a sofa it would be lost: on a floor it comes to lie before the furniture that would hide most of it.
static Vec2 Get_Seen_On_Floor(const Base_Object& start, const Base_Object& floor, Vec2 foot)
{
    if (!floor.m_Collider_Can_Move) return foot;
    constexpr float most = 0.6f, before = 0.05f; // part of its width and height; distance in depth
    Rect room = floor.m_Collider_Can_Move->Bounds();
    float width = start.Get_Width(), height = start.Get_Height();
    std::vector<Base_Object*> pieces;
    Node::Scene_Root().Collect(pieces);
    std::erase_if(pieces, [&](Base_Object* piece) {
        return piece->m_Is_Allow_Drag_And_Drop || piece->Get_Obj_Parent() || !piece->m_Sprite || piece->m_Sprite->Layer() != 0 ||
               !piece->Get_Node().Is_Active() || piece->Get_Is_Floor() || piece->Get_Pos_Foot().y <= room.min.y + before;
    });
    while (true) {
        float covered = 0, y = foot.y;
        for (Base_Object* piece : pieces) {
            if (piece->Get_Pos_Foot().y >= foot.y || piece->Get_Max_Y() <= foot.y + most * height) continue;
            float part = std::min(piece->Get_Max_X(), foot.x + width / 2) - std::max(piece->Get_Min_X(), foot.x - width / 2);
            if (part <= 0) continue;
            covered += part;
            y = std::min(y, piece->Get_Pos_Foot().y - before);
        }
        if (covered <= most * width) return foot;
        foot.y = y;
    }
}

/// On a shelf the last one stands before those that would hide it.
static Vec2 Get_Seen_On_Holder(const Base_Object& start, const Base_Object& holder, Vec2 foot)
{
    if (!holder.m_Collider_Can_Move) return foot;
    constexpr float before = 0.01f;
    float half = start.Get_Width() / 2, lowest = holder.m_Collider_Can_Move->Bounds().min.y;
    for (Base_Object* other : holder.Get_Children()) {
        bool overlaps = other != &start && other->Get_Min_X() < foot.x + half && other->Get_Max_X() > foot.x - half;
        if (overlaps) foot.y = std::min(foot.y, std::max(other->Get_Pos_Foot().y - before, lowest));
    }
    return foot;
}

static Vec2 Get_Seen(const Base_Object& start, const Base_Object& target, Vec2 foot)
{
    return target.Get_Is_Floor() ? Get_Seen_On_Floor(start, target, foot) : Get_Seen_On_Holder(start, target, foot);
}

void Base_Drag_And_Drop::Start_Drop(Base_Object& start, const Search& search, Base_Object* parent)
{
    Drop_Choice choice = search.choice;
    Base_Object* target = search.Object_Of(choice.target);
    for (Object_Companion* companion : start.Get_Companions())
        if (companion->Handle_Drop(target, choice.kind == Drop::Merge_Food)) return;
    if (!target) return Set_Auto_Move_Object_Into_Bound(start, parent);

    if (choice.kind == Drop::Drop) // a cupboard is meant: which of its shelves?
        if (Drop_Choice inner = Choose_Inner_Holder(List_Of(search.pairs), *choice.target); inner.target) choice = inner;
    target = search.Object_Of(choice.target);
    Carry_Out(choice.kind, start, *target, parent);
    m_Target_Drop_Move_When_Change_Scene = target;
}

void Base_Drag_And_Drop::Carry_Out(Drop kind, Base_Object& start, Base_Object& target, Base_Object* parent)
{
    bool may_be_shelved = kind == Drop::Auto_Move || kind == Drop::Drop || kind == Drop::Normal;
    if (may_be_shelved && Put_Into_Bookshelf(start, target, parent)) return;
    switch (kind) {
    case Drop::Auto_Move: return Set_Auto_Move_Object(start, target, parent);
    case Drop::Drop: return Set_Drop_Object(start, target, parent);
    case Drop::Auto_Move_Floor: return Set_Auto_Move_Object_Into_Bound(start, parent);
    case Drop::Auto_Move_Special_Object: return Fly_Into_Slot(start, target, parent);
    case Drop::Auto_Move_Character: return Sit_Down(start, target, parent);
    case Drop::Auto_Move_Stack: return Stack(start, target, parent);
    case Drop::Drop_Front_Object: return Drop_In_Front(start, target, parent);
    case Drop::Move_Into_Recycle_Bin: return start.Move_Into_Recycle_Bin(parent);
    default: return Stay_There(start, target, parent);
    }
}

/// What the old holder has to do when something has gone.
void Base_Drag_And_Drop::Left_Holder(Base_Object& start, Base_Object* parent)
{
    if (!parent || parent == start.Get_Obj_Parent()) return;
    parent->Check_Need_Has_Sorting_Group();
    parent->Check_Rotation_Object_Status();
    for (Object_Companion* companion : parent->Get_Companions()) companion->Child_Taken(start);
}

// ---- it stays where it is ----

void Base_Drag_And_Drop::Stay_There(Base_Object& start, Base_Object& target, Base_Object* parent)
{
    start.Join_Holder(target);
    if (!target.Get_Is_Floor()) start.Get_Wrapper()->Set_Position(Get_Seen(start, target, start.Get_Pos_Foot()) + start.Get_Foot_To_Wrapper());
    start.Save_Data(&target, parent);
    Left_Holder(start, parent);
    start.Play_Anim_Drop_Water();
    for (Object_Companion* companion : start.Get_Companions()) companion->Dropped_Onto(&target);
    for (Object_Companion* companion : target.Get_Companions())
        if (companion->Child_Dropped(start)) return;
    start.Do_Gravity();
}

// ---- it falls ----

void Base_Drag_And_Drop::Set_Drop_Object(Base_Object& start, Base_Object& target, Base_Object* parent)
{
    Vec2 foot = start.Get_Pos_Foot();
    float y = target.Get_Pos_Drop_X(foot.x).y;
    if (target.Get_Is_Floor() && target.m_Collider_Can_Move)
        y = std::min(target.Get_Nearest_Point_Move(foot).y, target.m_Collider_Can_Move->Bounds().max.y - Floor_Margin);
    y = Get_Seen(start, target, {foot.x, y}).y;
    start.Set_Drop(Vec2{foot.x, y} + start.Get_Foot_To_Wrapper(), target, parent);
    Left_Holder(start, parent);
}

// ---- it flies ----

void Base_Drag_And_Drop::Fly(Base_Object& start, Base_Object& target, Base_Object* parent, Type_Auto_Moving type, Model_Auto_Move move,
                             Type_Anim_Character anim)
{
    start.Set_Auto_Move(&target, type, move, false, target.Get_Max_Y(start.m_Type_Base_Object), anim);
    Left_Holder(start, parent);
}

void Base_Drag_And_Drop::Set_Auto_Move_Object(Base_Object& start, Base_Object& target, Base_Object* parent)
{
    Rect bounds = See_Target(start, target).start.bounds;
    float foot_y = start.Get_Pos_Foot().y;
    if (target.Check_Point_Inside_Collider_Move({{bounds.min.x, foot_y}, {bounds.max.x, foot_y}})) return Stay_There(start, target, parent);

    for (Object_Companion* companion : target.Get_Companions())
        if (companion->Child_Dropped(start)) return;
    Model_Auto_Move move = Get_Pos_Auto_Move_Pelmor(See_Target(start, target));
    move.m_Pos_Auto_Move = Get_Seen(start, target, move.m_Pos_Auto_Move);
    Fly(start, target, parent, Type_Auto_Moving::Auto_Move_Object_Normal, move);
}

void Base_Drag_And_Drop::Set_Auto_Move_Object_Into_Bound(Base_Object& start, Base_Object* parent)
{
    if (start.m_Is_Skip_Check_When_On_Mouse_Up || !Data_Manager::Instance) return;
    Base_Object* floor = Data_Manager::Instance->Get_Floor_Of_Room(start.Get_Pos_Foot(), start);
    if (!floor) return;
    Drop_Pair pair = See_Target(start, *floor);
    Vec2 nearest = floor->Get_Nearest_Point_Move(pair.start.Bottom());
    Model_Auto_Move move = Get_Pos_Auto_Move(pair, nearest);
    move.m_Pos_Auto_Move = Get_Seen_On_Floor(start, *floor, move.m_Pos_Auto_Move);
    Fly(start, *floor, parent, Type_Auto_Moving::Auto_Move_Object_Into_Bound, move, Type_Anim_Character::Put_Down);
}
