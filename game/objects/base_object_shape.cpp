#include "game/objects/base_object_move_water.h"
#include "game/objects/collider_drag_object.h"
#include "game/saved/data_manager.h"

// Everything is read from the marks at the moment of the question, so that it is right however the object was moved,
// grown, turned or mirrored.

static Rect Box(const Mark& a, const Mark& b)
{
    Rect box{a.Position(), a.Position()};
    box.Add(b.Position());
    return box;
}

static Rect Bounds(const Base_Object& object, const Role_List& roles)
{
    return Box(object.Get_Trans_Pos_Top_Right(roles), object.Get_Trans_Pos_Bottom_Left(roles));
}

Vec2 Base_Object::Get_Pos_Top_Right(const Role_List& roles) const { return Bounds(*this, roles).max; }
Vec2 Base_Object::Get_Pos_Bottom_Left(const Role_List& roles) const { return Bounds(*this, roles).min; }

Vec2 Base_Object::Get_Pos_Top_Left(const Role_List& roles) const
{
    Rect box = Bounds(*this, roles);
    return {box.min.x, box.max.y};
}

Vec2 Base_Object::Get_Pos_Bottom_Right(const Role_List& roles) const
{
    Rect box = Bounds(*this, roles);
    return {box.max.x, box.min.y};
}

Vec2 Base_Object::Get_Pos_Top_Right_Move(const Role_List& roles) const
{
    return {Get_Pos_Top_Right(roles).x, Box(Get_Trans_Pos_Top_Right_Move(roles), Get_Trans_Pos_Bottom_Left(roles)).max.y};
}

Vec2 Base_Object::Get_Pos_Top_Right_V2(const Role_List& roles, bool) const { return Get_Pos_Top_Right(roles); }
Vec2 Base_Object::Get_Pos_Bottom_Left_V2(const Role_List& roles, bool) const { return Get_Pos_Bottom_Left(roles); }
Vec2 Base_Object::Get_Pos_Left_In_Holder_Normal(const Role_List& roles) const { return Get_Pos_Bottom_Left(roles); }
Vec2 Base_Object::Get_Pos_Right_In_Holder_Normal(const Role_List& roles) const { return Get_Pos_Bottom_Right(roles); }
Vec2 Base_Object::Get_Pos_Cent(const Role_List& roles) const { return Bounds(*this, roles).Centre(); }
Vec2 Base_Object::Get_Pos_Cent_Check_On_Mouse_Up(const Role_List& roles) const { return Get_Pos_Cent(roles); }

Vec2 Base_Object::Get_Pos_Center_Left(const Role_List& roles) const
{
    Rect box = Bounds(*this, roles);
    return {box.min.x, box.Centre().y};
}

Vec2 Base_Object::Get_Pos_Center_Right(const Role_List& roles) const
{
    Rect box = Bounds(*this, roles);
    return {box.max.x, box.Centre().y};
}

float Base_Object::Get_Height(const Role_List& roles) const { return Bounds(*this, roles).Size().y; }
float Base_Object::Get_Width(const Role_List& roles) const { return Bounds(*this, roles).Size().x; }
float Base_Object::Get_Min_X(const Role_List& roles) const { return Get_Pos_Bottom_Left(roles).x; }
float Base_Object::Get_Max_X(const Role_List& roles) const { return Get_Pos_Top_Right(roles).x; }
float Base_Object::Get_Min_Y(const Role_List& roles) const { return Get_Pos_Bottom_Left(roles).y; }
float Base_Object::Get_Max_Y(const Role_List& roles) const { return Get_Pos_Top_Right(roles).y; }

float Base_Object::Get_Max_Y_In_Child(float max_Y, const Role_List& roles) const
{
    max_Y = std::max(max_Y, Get_Max_Y(roles));
    for (Base_Object* child : Get_All_Base_Obj_In_Child()) max_Y = child->Get_Max_Y_In_Child(max_Y, roles);
    return max_Y;
}

float Base_Object::Get_Height_Include_Child(const Role_List& roles) const
{
    return Get_Max_Y_In_Child(Get_Max_Y(roles), roles) - Get_Min_Y(roles);
}

// ---- the foot and other points ----

Mark Base_Object::Get_Point_Check_Inside_Object() const
{
    if (Check_Parent_Inside_Pool() && m_Base_Object_Move_Water->m_Point_Check_Inside_Water)
        return m_Base_Object_Move_Water->m_Point_Check_Inside_Water;
    return m_Point_Check_Inside_Object;
}

Mark Base_Object::Get_Point_Check_Sorting_Order() const { return Base_Object::Get_Point_Check_Inside_Object(); }
Mark Base_Object::Get_Point_Holder_Drop_Left() const { return Get_Point_Check_Sorting_Order(); }
Mark Base_Object::Get_Point_Holder_Drop_Right() const { return Get_Point_Check_Sorting_Order(); }

Vec2 Base_Object::Get_Foot_To_Wrapper() const
{
    Vec2 way = Get_Wrapper()->Position() - Get_Pos_Foot();
    if (m_Angle_Dragging == 0) return way;
    float tilt = Get_Wrapper()->Local_Angle() * Degrees, sine = std::sin(tilt), cosine = std::cos(tilt);
    return {way.x * cosine + way.y * sine, way.y * cosine - way.x * sine};
}

float Base_Object::Get_Delta_X_To_Point_Check_Inside() const { return Get_Node().Position().x - Get_Pos_Foot().x; }

Vec2 Base_Object::Get_Pos_Drop_X(float x) const
{
    Vec2 left = Get_Point_Holder_Drop_Left().Position(), right = Get_Point_Holder_Drop_Right().Position();
    if (left.x == right.x) return {x, left.y};
    return {x, left.y + (right.y - left.y) * (x - left.x) / (right.x - left.x)};
}

Vec2 Base_Object::Get_Coin_Spawn_Position() const
{
    return Coin_Spawn_Position ? Coin_Spawn_Position.Position() : Get_Pos_Foot();
}

// ---- inside and outside ----

bool Base_Object::Check_Is_Inside_Collider(const Role_List& roles, const Outline* area) const
{
    return area && std::ranges::any_of(Get_All_Point_Check_Auto_Moves(roles),
                                       [area](const Mark& point) { return area->Contains(point.Position()); });
}

bool Base_Object::Check_Is_Inside_Collider_Can_Move(Vec2 point) const
{
    if (!m_Collider_Can_Move || !m_Collider_Can_Move->Is_Active()) return false;
    Rect box = m_Collider_Can_Move->Bounds();
    return point.x > box.min.x && point.x < box.max.x;
}

Vec2 Base_Object::Get_Nearest_Point_Move(Vec2 point) const
{
    return m_Collider_Can_Move ? m_Collider_Can_Move->Closest_Point(point) : point;
}

Vec2 Base_Object::Get_Pos_Inside_Collider_Can_Move(Vec2 point) const
{
    if (m_Collider_Can_Move && m_Collider_Can_Move->Bounds().Contains(point)) return point;
    return Get_Nearest_Point_Move(point);
}

bool Base_Object::Check_Point_Inside_Collider_Move(const std::vector<Vec2>& points) const
{
    if (points.empty() || !m_Collider_Can_Move) return false;
    return std::ranges::all_of(points, [this](Vec2 point) { return m_Collider_Can_Move->Contains(point); });
}

bool Base_Object::Check_Is_Touching_Collider(const Outline& area) const
{
    return m_Collider_Drag_Object && m_Collider_Drag_Object->m_Collider && m_Collider_Drag_Object->m_Collider->Overlaps(area);
}

bool Base_Object::Check_Is_Touching_Collider(const Base_Object& object) const
{
    const Base_Object* narrow = &object;
    const Base_Object* wide = this;
    if (Get_Width() < object.Get_Width()) std::swap(narrow, wide);
    if (!wide->m_Collider_Drag_Object) return false;
    return narrow->Check_Is_Inside_Collider(wide->m_Type_Base_Object, wide->m_Collider_Drag_Object->m_Collider.Get());
}

bool Base_Object::Get_Is_Overlap_Bound(const Role_List& roles, Vec2 top_Right, Vec2 top_Right_Move, Vec2 bottom_Left,
                                       bool is_Skip_Check_Top, bool is_Character) const
{
    if (m_Is_Checking_Type_Sub_Object) return true;
    if (m_Is_Only_Using_Allow_Drag_Drop && Get_Child_Count() >= m_Limit_Object_Auto_Move) return true;
    if (!m_Is_Lock_Bound) return false;
    if (m_Is_Only_Using_Bound_To_Character && !is_Character) return false;

    Rect own = Bounds(*this, roles);
    bool left = bottom_Left.x < own.min.x - m_Offset_Lock_Bound_Left;
    bool right = top_Right.x > own.max.x + m_Offset_Lock_Bound_Right;
    bool top = top_Right.y > own.max.y + m_Offset_Lock_Bound_Right;
    bool bottom = bottom_Left.y < own.min.y - m_Offset_Lock_Bound_Left;

    switch (m_Direction_Lock_Bound) {
        using enum Type_Direction;
    case Left: return left;
    case Right: return right;
    case Bottom: return bottom;
    case All: return left || right || top || bottom;
    case Left_Right: return left || right;
    case Top: return !is_Skip_Check_Top && top;
    case Top_Right: return !is_Skip_Check_Top && (top || right);
    case Top_Left: return !is_Skip_Check_Top && (top || left);
    case Top_Left_Right: return !is_Skip_Check_Top && (top_Right.y > own.max.y || left || right);
    case Top_Move_Left_Right:
        return !is_Skip_Check_Top && (top_Right_Move.y > Get_Pos_Top_Right_Move(roles).y || left || right);
    case None: break;
    }
    return false;
}

Type_Direction Base_Object::Check_Overlap_Bound() const
{
    Data_Manager* room = Data_Manager::Instance.Get();
    if (!room) return Type_Direction::None;
    if (Get_Pos_Foot().y < room->Get_Min_Y_Room()) return Type_Direction::Bottom;
    if (Get_Min_X() < room->Get_Min_X_Room()) return Type_Direction::Left;
    return Get_Max_X() > room->Get_Max_X_Room() ? Type_Direction::Right : Type_Direction::None;
}

// ---- water ----

bool Base_Object::Check_Is_Inside_Pool() const
{
    if (Check_Is_In_Water(Get_Curr_Type_Object())) return true;
    return m_Base_Object_Move_Water && m_Base_Object_Move_Water->Check_Is_Inside_Pool();
}

bool Base_Object::Check_Is_Inside_Water() const
{
    return Check_Is_In_Water(Get_Curr_Type_Object()) || Check_Parent_Inside_Pool();
}

bool Base_Object::Check_Parent_Inside_Pool() const
{
    return m_Base_Object_Move_Water && m_Base_Object_Move_Water->Check_Parent_Inside_Pool();
}
