#include "game/objects/object_companion.h"
#include "game/objects/object_motion.h"
#include "engine/time/clock.h"

// ---- taps ----

void Base_Object::Play_Anim_Click()
{
    if (Get_Is_Lock_Anim_Click() || !Get_Wrapper() || Get_Is_Character()) return;
    Stop_Anim_Click();
    m_Tween_Scale_Obj.Kill();
    m_Is_Play_Anim_Click = true;

    Node& wrapper = *Get_Wrapper();
    constexpr float leg = 0.125f, wider = 1.15f, higher = 1.1f;
    m_Tween_Scale_X = Scale_X(wrapper, wider, leg, {.ease = Ease::Linear, .on_complete = [this, &wrapper] {
        m_Tween_Scale_X = Scale_X(wrapper, 1, leg, {.ease = Ease::Linear});
    }});
    // The height follows a little later.
    m_Tween_Scale_Y = Call_Later(wrapper, 0.1f, [this, &wrapper] {
        m_Tween_Scale_Y = Scale_Y(wrapper, higher, leg, {.ease = Ease::Linear, .on_complete = [this, &wrapper] {
            m_Tween_Scale_Y = Scale_Y(wrapper, 1, leg, {.ease = Ease::Linear, .on_complete = [this] { m_Is_Play_Anim_Click = false; }});
        }});
    }, Follows::Real_Time);
}

/// A pulse that is cut short gives way to the pose that was asked for meanwhile.
void Base_Object::Stop_Anim_Click()
{
    if (!m_Is_Play_Anim_Click) return;
    m_Tween_Scale_X.Kill();
    m_Tween_Scale_Y.Kill();
    m_Is_Play_Anim_Click = false;
    Start_Drag_Pose(m_Is_Dragging);
}

/// A lid hides one only while it lies on its box.
void Base_Object::Check_Coin_In_Object()
{
    if (!s_Find_Coin) return;
    Base_Object* holder = Get_Obj_Parent();
    bool is_off_its_box = Get_Is_Type_Base_Object(Type_Base_Object::Is_Box_Lid) && !(holder && holder->Get_Is_Lid());
    if (is_off_its_box) return;
    s_Find_Coin(Get_Key(), Coin_Spawn_Position ? Coin_Spawn_Position.Position() : Get_Pos_Foot());
}

// ---- drags ----

float Base_Object::Get_Area() const { return Get_Width() * Get_Height(); }

float Base_Object::Get_Scale_Drag() const
{
    if (Get_Has_Character_In_Child_2()) return 1;
    // Small things grow under the finger that hides them: from 1.4 at an area of 1 down to 1 at 8.
    return std::clamp(1.4f - 0.4f / 7 * (Get_Area() - 1), 1.f, 1.4f);
}

void Base_Object::Play_Anim_Dragging(bool is_dragging)
{
    if (Get_Is_Lock_Anim_Click()) return;
    m_Is_Dragging = is_dragging;
    if (!Get_Is_Character() && !m_Is_Play_Anim_Click) Start_Drag_Pose(is_dragging);
}

void Base_Object::Start_Drag_Pose(bool is_dragging)
{
    if (!is_dragging && m_Motion->Get_Is_Moving_Into_Recycle_Bin()) return; // it is shrinking into the bin
    if (is_dragging && Get_Is_Type_Base_Object(Type_Base_Object::Is_Ball)) Rotate_To(*Get_Wrapper(), 0, 0.125f, {.ease = Ease::Linear});
    float target = is_dragging ? Get_Scale_Drag() : 1;
    m_Tween_Scale_Obj = Scale_To(*Get_Wrapper(), {target, target}, 0.2f, {.ease = Ease::Linear});
}

void Base_Object::Set_Position_Parent(Vec2 point)
{
    Node* wrapper = Get_Wrapper();
    if (wrapper) wrapper->Set_Position(point);
}

void Base_Object::Start_Moving()
{
    if (m_Angle_Dragging != 0) Play_Anim_Rotation(m_Angle_Dragging, 50, {}, true);
}

void Base_Object::On_Mouse_Up(bool from_tap)
{
    if (m_Angle_Dragging != 0) Play_Anim_Rotation(0, 50, {}, true);
    Re_Update_Layer_V2(from_tap);
}

// ---- locks ----

/// No lock is for ever, whoever forgets it.
static constexpr float Safety_Unlock = 3;

void Base_Object::Set_Is_Lock_Drag(bool lock, bool is_force_reset_lock_drag, float time)
{
    Set_Is_Lock_Drag_Real(lock, false);
    m_Tween_Force_Reset_Lock_Drag.Kill();
    m_Tween_Force_Reset_Lock_Drag_V2.Kill();
    if (!lock) return;
    if (is_force_reset_lock_drag)
        m_Tween_Force_Reset_Lock_Drag = Call_Later(*this, time, [this] { Set_Is_Lock_Drag(false); }, Follows::Real_Time);
    Start_Safety_Unlock();
}

void Base_Object::Set_Is_Lock_Drag_Real(bool lock, bool is_force_check_again)
{
    if (m_Is_Lock_Drag == lock && !is_force_check_again) return;
    m_Is_Lock_Drag = lock;
    for (Base_Object* child : Get_Children()) child->Set_Is_Lock_Drag_Real(lock, false);
    for (Base_Object* part : Get_All_Obj_Sub()) part->Set_Is_Lock_Drag_Real(lock, is_force_check_again);
    if (lock) Start_Safety_Unlock();
}

void Base_Object::Start_Safety_Unlock()
{
    m_Tween_Force_Reset_Lock_Drag_V2 = Call_Later(*this, Safety_Unlock, [this] { Set_Is_Lock_Drag(false); }, Follows::Real_Time);
}

void Base_Object::Set_Lock_Drag_Parent(bool is_lock)
{
    Base_Object* holder = Get_Obj_Parent();
    if (!holder || !holder->m_Is_Allow_Drag_And_Drop) return;
    holder->Set_Is_Lock_Drag_Real(is_lock, false);
    holder->Set_Lock_Drag_Parent(is_lock);
}

// ---- small movements ----

void Base_Object::Play_Anim_Rotation(float angle, float speed, std::function<void()> done, bool is_rotation_parent)
{
    Node& node = is_rotation_parent ? *Get_Wrapper() : Get_Node();
    float start = Signed_Angle(node.Local_Angle());
    float duration = std::abs(angle - start) / (speed > 0 ? speed : 1);
    m_Tween_Roatation = Tween_Value(node, start, angle, duration, [&node](float value) { node.Set_Local_Angle(value); },
                                    {.on_complete = [this, done = std::move(done)] {
        if (done) done();
        Save_Data();
    }});
}

void Base_Object::Do_Scale(float target, float duration, std::function<void()> done)
{
    m_Tween_Scale = Scale_To(Get_Node(), {target, target}, duration, {.ease = Ease::Linear, .on_complete = std::move(done)});
}

void Base_Object::Set_Is_Eated(Vec2 mouth)
{
    m_Motion->Never_Land_Again();
    m_Is_Deleted = true; // nor is it remembered
    Move(Get_Node(), mouth, 0.25f, {.ease = Ease::Linear});
    Do_Scale(0, 0.25f, [this] { On_Destroy(); });
}

void Base_Object::Set_Hide_Sprite(bool hide)
{
    if (m_Sprite) m_Sprite->Get_Node().Set_Active(!hide);
}

void Base_Object::Set_Active_Object(bool is_active) { Get_Wrapper()->Set_Active(is_active); }

void Base_Object::Active_Hint_Coin(bool is_active)
{
    tween_Hint_Coin.Kill();
    if (!m_Sprite) return;
    m_Sprite->Set_Color(is_active ? Color{1, 0, 0, 1} : Color{});
    Node& picture = m_Sprite->Get_Node(); // not the object's own node, whose scale is saved
    picture.Set_Local_Scale(1);
    if (is_active)
        tween_Hint_Coin = Scale_To(picture, {1.1f, 1.1f}, 0.5f,
                                   {.ease = Ease::In_Out_Sine, .loops = Endless, .loop = Loop::Back_And_Forth});
}
