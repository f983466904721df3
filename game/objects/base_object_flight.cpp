#include "game/objects/object_companion.h"
#include "game/objects/drag_service.h"
#include "game/objects/object_surface.h"

/// A movement's end comes a little after it, so that in a long frame it has arrived.
static constexpr float After_Arrival = 0.0125f;

static float Fall_Time(float height, float g) { return std::sqrt(std::abs(2 * height / g)); }

void Base_Object::Set_Auto_Move(Base_Object* target, Type_Auto_Moving type, const Model_Auto_Move& move, bool is_Bound_Top, float max_Y,
                                Type_Anim_Character anim)
{
    m_Type_Auto_Moving = type;
    m_Anim_Moving_Done = anim;
    Set_Is_Lock_Drag(true);

    // Slots and stacks name the wrapper's place, everything else that of the foot.
    Vec2 end = move.m_Pos_Auto_Move;
    if (type == Type_Auto_Moving::Auto_Move_Book) end.x += Get_Node().Position().x - Get_Pos_Foot().x;
    else if (type != Type_Auto_Moving::Special_Object && type != Type_Auto_Moving::Auto_Move_Object_In_Stack)
        end += Get_Foot_To_Wrapper();

    Vec2 start = Get_Wrapper()->Position(), node = Get_Node().Position(), top;
    switch (move.m_Type_Direction) {
        using enum Type_Direction;
    case Left:
    case Right:
    case Bottom: {
        Base_Object* holder = Get_Obj_Parent();
        float highest = is_Bound_Top ? max_Y - Get_Height(holder ? holder->m_Type_Base_Object : Role_List{}) : end.y;
        float base = std::min(end.y, highest);
        top = {(start.x + end.x) / 2, move.m_Type_Direction == Bottom ? base : base + 0.25f};
        if (type == Type_Auto_Moving::Drop_And_Auto_Move) top.y = (start.y + end.y) / 2;
        break;
    }
    case All:
        if (Get_Is_Type_Base_Object(Type_Base_Object::Anchor_Sprite_Not_Bottom))
            end.y = move.m_Pos_Auto_Move.y + (node.y - Get_Pos_Foot().y) / Get_Scale_Drag();
        top = {(end.x + node.x) / 2, std::max(end.y, node.y) + 0.1f};
        break;
    default: return Fall_Straight(target, {start.x, end.y});
    }
    Fly_Arc(target, top, end);
}

// ---- an arc into a holder ----

void Base_Object::Fly_Arc(Base_Object* target, Vec2 top, Vec2 end)
{
    Detach_To_Fly();
    if (target) Remember_Landing(*target, end);
    Set_Target_Drop_Moving_Done(target, end);
    float duration = std::max(Fall_Time(Distance(Get_Pos_Foot(), end), g), 0.4f);

    Stop_Flight();
    Node& wrapper = *Get_Wrapper();
    m_Tween_DoPath_Auto_Move = Move_Along(wrapper, {top, end}, duration, Path::Curve, {.ease = Ease::In_Quad});
    m_Tween_Delay_Auto_Move = Call_Later(*this, duration + After_Arrival, [this] { End_Arc(true); });
}

void Base_Object::End_Arc(bool may_Stay_Locked)
{
    m_Rest_Place.reset();
    Base_Object* target = m_Target_Drop_Moving_Done.Get();
    if (!target) return Fall_To_Floor();
    Type_Anim_Character anim = m_Anim_Moving_Done;
    // Somebody who is sitting down can't be picked up halfway.
    bool sits_Down = may_Stay_Locked && Get_Is_Character() && Name_Of(anim).find("Sit") != std::string::npos;
    if (sits_Down) Set_Is_Lock_Drag(true, true, 0.65f);
    else Set_Is_Lock_Drag(false);

    Join_Holder(*target);
    if (target->m_Holder_Children) Get_Wrapper()->Set_Local_Position(m_Pos_Local_Auto_Move); // its place there, wherever that has gone
    Set_Lock_Drag_Parent(false);
    if (Get_Is_Character()) anim = target->Get_Anim_Of_Child(anim);

    End_Auto_Move(anim);
    Tell_Holder_Landed();
    if (!Is_Moved_By_Holder()) Do_Gravity(0.5f, anim);
    m_Type_Auto_Moving = Type_Auto_Moving::None;
    Set_Target_Drop_Moving_Done(nullptr);
    Save_Data();
    target->Check_Auto_Move_Done(*this);
}

void Base_Object::End_Auto_Move(Type_Anim_Character)
{
    Check_Active_Mask();
}

void Base_Object::Tell_Holder_Landed()
{
    Base_Object* holder = Get_Obj_Parent();
    if (!holder) return;
    // A bus that has driven on meanwhile took its place along.
    Get_Wrapper()->Set_Local_Position(m_Model_Tile_Object.m_Posision.Plane());
    for (Object_Companion* companion : holder->Get_Companions()) companion->Child_Landed(*this);
}

// ---- a holder that is dragged away takes along what flies to it ----

void Base_Object::Set_Target_Drop_Moving_Done(Base_Object* target, Vec2 wrapper_Place)
{
    if (m_Target_Drop_Moving_Done) std::erase(m_Target_Drop_Moving_Done->m_All_Child_Moving, Ref<Base_Object>(this));
    m_Target_Drop_Moving_Done = target;
    if (!target || !target->m_Holder_Children) return;
    m_Pos_Local_Auto_Move = Get_Place_At_Rest(*target, wrapper_Place);
    target->m_All_Child_Moving.push_back(this);
}

void Base_Object::Notify_All_Child_Move_To_Local()
{
    auto moving = m_All_Child_Moving;
    for (auto& child : moving)
        if (child) child->Continue_Move_To_Local();
    for (Base_Object* part : Get_All_Obj_Sub()) part->Notify_All_Child_Move_To_Local();
}

void Base_Object::Continue_Move_To_Local()
{
    Base_Object* target = m_Target_Drop_Moving_Done.Get();
    if (!target || Get_Obj_Parent() == target) return; // already on its way inside
    Stop_Flight();
    Hang_Under(target->m_Holder_Children.Get());
    Check_Active_Mask();
    m_Rest_Place = m_Pos_Local_Auto_Move;
    m_Tween_DoPath_Auto_Move = Move_Local(*Get_Wrapper(), m_Pos_Local_Auto_Move, 0.125f,
                                          {.ease = Ease::Linear, .on_complete = [this] { End_Arc(false); }});
}

void Base_Object::Stop_Flight()
{
    m_Tween_DoPath_Auto_Move.Kill();
    m_Tween_Delay_Auto_Move.Kill();
    m_Tween_Drop.Kill();
}

void Base_Object::Stop_Moving()
{
    Stop_Flight();
    Stop_Do_Gravity();
    Stop_Reset_Position();
    m_Type_Auto_Moving = Type_Auto_Moving::None;
    m_Target_Dropping = nullptr;
    Set_Target_Drop_Moving_Done(nullptr);
    Set_Is_Lock_Drag(false);
}

// ---- straight down, and perhaps on from there ----

void Base_Object::Fall_Straight(Base_Object* target, Vec2 end)
{
    Detach_To_Fly();
    if (target) {
        Remember_Landing(*target, end);
        // Nobody takes a tray away while something is falling onto it.
        if (target->m_Is_Allow_Drag_And_Drop) {
            target->Set_Is_Lock_Drag_Real(true, false);
            target->Set_Lock_Drag_Parent(true);
        }
    }
    Stop_Flight();
    Node& wrapper = *Get_Wrapper();
    float duration = std::max(Fall_Time(wrapper.Position().y - end.y, g), 0.25f);
    m_Tween_Drop = Move_Y(wrapper, end.y, duration, {.ease = Ease::In_Cubic});
    m_Tween_Delay_Auto_Move = Call_Later(*this, duration + After_Arrival,
                                         [this, holder = Ref<Base_Object>(target)] { End_Straight_Fall(holder.Get()); });
}

void Base_Object::End_Straight_Fall(Base_Object* target)
{
    if (!target) return Fall_To_Floor();
    Join_Holder(*target);
    if (target->m_Holder_Children) Get_Wrapper()->Set_Local_Position(m_Model_Tile_Object.m_Posision.Plane());
    End_Auto_Move(m_Anim_Moving_Done);
    Tell_Holder_Landed();
    m_Type_Auto_Moving = Type_Auto_Moving::None;
    Save_Data();

    Set_Is_Lock_Drag(false);
    Set_Lock_Drag_Parent(false);
    if (Is_Moved_By_Holder()) return;
    if (Drag_Service::Get().Is_Check_Auto_Move_Or_Normal(*this, *target)) Drag_Service::Get().Set_Auto_Move_Object(*this, *target, target);
    else Do_Gravity();
}

/// Water lets it float or sink.
bool Base_Object::Is_Moved_By_Holder()
{
    Base_Object* holder = Get_Obj_Parent();
    auto companions = holder ? holder->Get_Companions() : std::vector<Object_Companion*>();
    return std::ranges::any_of(companions, [this](auto* companion) { return companion->Child_Dropped(*this); });
}

// ---- straight moves ----

void Base_Object::Will_Rest_At(Vec2 point)
{
    Stop_Reset_Position(); // a hop that still runs ends elsewhere
    Node* inside = Get_Wrapper()->Parent();
    m_Rest_Place = inside ? inside->To_Local(point) : point;
}

void Base_Object::Set_Auto_Move_V2(Type_Auto_Moving type, Vec2 point, Base_Object* target)
{
    m_Type_Auto_Moving = type;
    Set_Is_Lock_Drag(true);
    bool into_Door = type == Type_Auto_Moving::Drop_Obj_Above_Door_Auto;
    float duration = std::max(Distance(Get_Pos_Foot(), point) / (into_Door ? 10 : 2), 0.25f);
    auto arrive = [this, into_Door, has_Target = target != nullptr, target = Ref<Base_Object>(target)] {
        m_Rest_Place.reset();
        End_Auto_Move(Type_Anim_Character::None);
        m_Type_Auto_Moving = Type_Auto_Moving::None;
        Save_Data();
        Set_Is_Lock_Drag(false);
        if (into_Door) {
            m_Is_Allow_Drag_And_Drop = true;
            if (!has_Target) return Drag_Service::Get().Get_Target_Drop_Move_And_Move(*this);
            if (!target) return Fall_To_Floor();
            Join_Holder(*target);
            Save_Data();
            return Do_Gravity();
        }
        if (!Is_Moved_By_Holder()) Do_Gravity();
    };
    Will_Rest_At(point);
    m_Tween_Move_And_Save_Directly = Move(*Get_Wrapper(), point, duration, {.ease = Ease::Linear, .on_complete = arrive});
}

void Base_Object::Set_Auto_Move_V2(Vec2 point, float speed, std::function<void()> done)
{
    float duration = std::max(Distance(Get_Pos_Foot(), point) / speed, 0.25f);
    Will_Rest_At(point);
    m_Tween_Move_And_Save_Directly =
        Move(*Get_Wrapper(), point, duration, {.ease = Ease::Linear, .on_complete = [this, done = std::move(done)] {
                 m_Rest_Place.reset();
                 Re_Update_Layer_V2(false); // it may be lower now than others there
                 if (done) done();
                 Save_Data();
             }});
    Save_Data(); // a finger that touches it on its way sends it there, too
}

// ---- a hop to a point ----

void Base_Object::Move_And_Save_Data(Vec2 point, float time_Anim, bool lock_Drag)
{
    if (lock_Drag) Set_Is_Lock_Drag(true);
    Set_Is_Do_Gravity(true);
    Node& wrapper = *Get_Wrapper();
    Will_Rest_At(point);
    if (m_Is_Move_Straight) {
        m_Tween_Move_And_Save_Directly = Move(wrapper, point, 0.2f, {.ease = Ease::Out_Quad, .on_complete = [this] { Action_After_Auto_Move(); }});
        return;
    }
    m_Tween_Move_And_Save_Y =
        Move_Y(wrapper, point.y + 0.2f, time_Anim, {.ease = Ease::Out_Quad, .on_complete = [=, this, &wrapper] {
                   m_Tween_Move_And_Save_Y = Move_Y(wrapper, point.y, time_Anim, {.ease = Ease::In_Quad});
               }});
    m_Tween_Move_And_Save_X = Move_X(wrapper, point.x, 2 * time_Anim + 0.05f,
                                     {.ease = Ease::Out_Quad, .on_complete = [this] { Action_After_Auto_Move(); }});
}

void Base_Object::Action_After_Auto_Move()
{
    m_Rest_Place.reset();
    Guarded("end of a hop", [this] {
        Set_Is_Do_Gravity(false);
        Action_After_Auto_Move_Character();
        Save_Data();
        Tell_Holder_Landed();
    });
    Set_Is_Lock_Drag(false);
    for (Object_Companion* companion : Get_Companions()) companion->Action_After_Automove();
}
