#include "game/drag/seen_place.h"

#include "game/drag/drop_view.h"
#include "game/drag/rules/placement.h"
#include "game/objects/doors/base_object_door.h"
#include "game/objects/person.h"

/// Who has it in a hand.
static Base_Object* Get_Bearer(const Base_Object& object)
{
    Base_Object* holder = object.Get_Obj_Parent();
    return holder && holder->Get_Is_Character() ? holder : nullptr;
}

/// What may stand before it: on a floor also furniture, which nothing holds, and what people there have in their hands.
static std::vector<Base_Object*> Get_Others(const Base_Object& start, const Base_Object& holder)
{
    if (!holder.Get_Is_Floor()) {
        auto others = holder.Get_Children();
        std::erase(others, &start);
        return others;
    }
    std::vector<Base_Object*> others = Base_Object::Get_All();
    std::erase_if(others, [&](Base_Object* other) {
        Base_Object* bearer = Get_Bearer(*other);
        Base_Object* its_holder = (bearer ? bearer : other)->Get_Obj_Parent();
        bool is_standing = !other->Is_Gone() && other->Get_Node().Is_Active() && other->m_Sprite && other->m_Sprite->Layer() == 0 &&
                           !other->Get_Is_Floor();
        return !is_standing || other == &start || (its_holder && !its_holder->Get_Is_Floor());
    });
    return others;
}

/// With what lies in it, and as it looks now: the lid of an open capsule stands far beside it.
static Rect Get_Seen_Area(const Base_Object& object)
{
    Rect area{object.Get_Pos_Bottom_Left(), {object.Get_Max_X(), object.Get_Max_Y_In_Child(object.Get_Max_Y())}};
    const Picture* picture = object.m_Sprite ? object.m_Sprite->Get_Picture() : nullptr;
    if (!picture || picture->Is_Empty()) return area;
    const Vec2 min = picture->area.min, max = picture->area.max;
    for (Vec2 corner : {min, max, Vec2{min.x, max.y}, Vec2{max.x, min.y}}) area.Add(object.m_Sprite->Get_Node().To_World(corner));
    return area;
}

static float Area_Shared(const Rect& a, const Rect& b)
{
    return std::max(std::min(a.max.x, b.max.x) - std::max(a.min.x, b.min.x), 0.f) *
           std::max(std::min(a.max.y, b.max.y) - std::max(a.min.y, b.min.y), 0.f);
}

/// A door on a rail always leaves a part of its cupboard open: there, or as far out as there is room.
static float Get_Beside_Door(const Rect& place, const Base_Object& holder)
{
    float half = place.Size().x / 2, x = place.Centre().x;
    Rect surface = holder.m_Collider_Can_Move->Bounds();
    for (Base_Object* other : Base_Object::Get_All()) {
        auto* door = other->Get_Is_Sliding() ? dynamic_cast<Base_Object_Door*>(other) : nullptr;
        if (!door || door->Is_Gone() || door->m_Target_Drop.Get() != &holder) continue;
        float from = door->Get_Min_X(), to = door->Get_Max_X();
        if (x < from || x > to) continue;
        float left = std::max(from - half, surface.min.x + half), right = std::min(to + half, surface.max.x - half);
        float hidden_left = left + half - from, hidden_right = to - (right - half);
        return (std::pair(hidden_left, x - left) < std::pair(hidden_right, right - x) ? left : right) - x;
    }
    return 0;
}

/// Of two ways, both may be 0, the shorter that ends on the surface.
static float Get_Nearer(float left, float right, float x, const Rect& surface)
{
    bool fits_left = x + left >= surface.min.x, fits_right = x + right <= surface.max.x;
    if (fits_left && (!fits_right || -left < right)) return left;
    return fits_right ? right : 0;
}

/// A good part of somebody, or of the face of somebody who sits there.
static bool Get_Hides(const Rect& place, const Base_Object& person)
{
    constexpr float may_hide = 0.25f, chin = 0.55f;
    auto hides = [&](const Rect& seen) { return Area_Shared(place, seen) >= may_hide * seen.Size().x * seen.Size().y; };
    const Rect body{person.Get_Pos_Bottom_Left(), person.Get_Pos_Top_Right()};
    const Rect face{{body.min.x, body.min.y + chin * body.Size().y}, body.max};
    return hides(body) || (person.Get_Person()->Get_Curr_Anim() != Type_Anim_Character::Lie && hides(face));
}

/// Nobody who sits or lies there vanishes behind it.
static float Get_Beside_People(const Rect& place, const Base_Object& start, const Base_Object& holder)
{
    if (holder.Get_Is_Floor() || start.Get_Is_Character()) return 0;
    for (Base_Object* person : holder.Get_All_Character()) {
        if (person == &start || !Get_Hides(place, *person)) continue;
        Rect body{person->Get_Pos_Bottom_Left(), person->Get_Pos_Top_Right()};
        const Rect surface = holder.m_Collider_Can_Move->Bounds();
        if (float way = Get_Nearer(body.min.x - place.max.x, body.max.x - place.min.x, place.Centre().x, surface)) return way;
    }
    return 0;
}

/// A cup that doesn't fit onto a pile, because the uppermost is full, doesn't look as if it was in the middle of it.
static float Get_Beside_Pile(const Rect& place, const Base_Object& start, const Base_Object& holder,
                             const std::vector<Base_Object*>& others)
{
    if (!start.Get_Is_Type_Base_Object(Type_Base_Object::Is_Auto_Move_Object_In_Stack)) return 0;
    auto is_in_it = [](const Rect& cup, const Base_Object& pile) {
        constexpr float is_beside = 0.5f;
        Rect lowest{pile.Get_Pos_Bottom_Left(), pile.Get_Pos_Top_Right()};
        return Area_Shared(cup, lowest) > is_beside * lowest.Size().x * lowest.Size().y;
    };
    auto first_free = [&](bool is_left) {
        float way = 0;
        for (bool is_free = false; !is_free;) {
            is_free = true;
            for (Base_Object* other : others) {
                if (other->Get_Curr_Type_Object() != start.Get_Curr_Type_Object()) continue;
                if (!is_in_it({place.min + Vec2{way, 0}, place.max + Vec2{way, 0}}, *other)) continue;
                way = is_left ? other->Get_Min_X() - place.max.x : other->Get_Max_X() - place.min.x;
                is_free = false;
            }
        }
        return way;
    };
    return Get_Nearer(first_free(true), first_free(false), place.Centre().x, holder.m_Collider_Can_Move->Bounds());
}

Vec2 Get_Seen_Place(const Base_Object& start, const Base_Object& holder, Vec2 foot)
{
    if (!holder.m_Collider_Can_Move) return foot;
    constexpr float equal = 0.001f; // of those that stand as low, the last to come is in front
    constexpr float a_step = 0.05f; // no button of a machine is before the face of who stands there
    // A chair may hide a third of a ball behind it; on a shelf the last thing is in front.
    const float may_be_hidden = holder.Get_Is_Floor() ? 0.35f : 0;
    const float front = holder.m_Collider_Can_Move->Bounds().min.y;
    const Released seen = See_Target(start, holder).start;
    const Vec2 size = seen.bounds.Size();
    const auto others = Get_Others(start, holder);
    foot.x += Get_Beside_Door({seen.bounds.min + foot - seen.foot, seen.bounds.max + foot - seen.foot}, holder);
    foot.x += Get_Beside_People({seen.bounds.min + foot - seen.foot, seen.bounds.max + foot - seen.foot}, start, holder);

    while (foot.y > front) {
        Rect place{seen.bounds.min + foot - seen.foot, seen.bounds.max + foot - seen.foot};
        float hidden = 0, before = foot.y, before_buttons = foot.y;
        for (Base_Object* other : others) {
            Base_Object* bearer = Get_Bearer(*other);
            float depth = (bearer ? bearer : other)->Get_Node().Depth();
            if (depth >= foot.y - equal) continue;
            float shared = Area_Shared(place, Get_Seen_Area(*other));
            if (shared <= 0) continue;
            hidden += shared / (size.x * size.y);
            before = std::min(before, depth);
            if (!other->m_Is_Allow_Drag_And_Drop && depth > foot.y - a_step) before_buttons = std::min(before_buttons, depth);
        }
        if (hidden <= may_be_hidden) before = before_buttons;
        if (before == foot.y) break;
        foot.y = std::max(before, front);
    }
    foot.x += Get_Beside_Pile({seen.bounds.min + foot - seen.foot, seen.bounds.max + foot - seen.foot}, start, holder, others);
    return foot;
}

Rect Get_Area_There(const Base_Object& start, const Base_Object& holder)
{
    const Drop_Pair pair = See_Target(start, holder);
    const Released& seen = pair.start;
    const Rect surface = holder.m_Collider_Can_Move->Bounds();
    const float x = Get_Pos_Auto_Move_Pelmor(pair).m_Pos_Auto_Move.x; // not beyond its ends
    const Vec2 place = Get_Seen_Place(start, holder, {x, std::clamp(seen.foot.y, surface.min.y, surface.max.y)});
    return {seen.bounds.min + place - seen.foot, seen.bounds.max + place - seen.foot};
}

Base_Object* Get_Hidden_Sitter(const Base_Object& start, const Base_Object& holder)
{
    if (!holder.m_Collider_Can_Move || holder.Get_Is_Floor()) return nullptr;
    const Rect there = Get_Area_There(start, holder);
    for (Base_Object* person : holder.Get_All_Character())
        if (person != &start && person->Get_Person()->Get_Curr_Anim() != Type_Anim_Character::Lie && Get_Hides(there, *person))
            return person;
    return nullptr;
}
