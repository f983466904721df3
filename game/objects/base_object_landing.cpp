#include "game/objects/object_companion.h"
#include "game/objects/object_surface.h"
#include "game/saved/data_manager.h"
#include "game/sound/sound_manager.h"

// ---- the hop in place with which everything lands ----

void Base_Object::Do_Gravity(float delta_Y, Type_Anim_Character anim)
{
    if (m_Is_Do_Gravity) return;
    if (Get_Is_Character()) {
        Base_Object* holder = Get_Obj_Parent();
        bool has_other_plans = holder && holder->Get_Type_Anim_Target() != Type_Anim_Character::Idle; // it made them dance
        if (anim != Type_Anim_Character::None || has_other_plans) return;
        return Play_Anim_Character(Check_Is_Inside_Pool() ? Type_Anim_Character::Swim_Idle : Type_Anim_Character::Put_Down);
    }
    Set_Is_Do_Gravity(true);
    Bounce bounce;
    for (Object_Companion* companion : Get_Companions()) {
        companion->End_Drop(Get_Obj_Parent());
        if (auto own = companion->Get_Bounce()) bounce = *own;
    }
    m_Tween_Move_Do_Gravity_Y.Kill();
    // A hop that is replaced goes on from where the first began to land.
    if (!m_Rest_Place) m_Rest_Place = Get_Wrapper()->Local_Position();
    bounce.first_divisor = bounce.first_divisor == 0 ? 1 / 0.75f : bounce.first_divisor;
    Bounce_Once(delta_Y / bounce.first_divisor, bounce.count, bounce.sound);
}

void Base_Object::Bounce_Once(float height, int count, const std::string& sound)
{
    Play_Sound(sound);
    if (count <= 1) return End_Bounce();

    Squash(std::min(1.5f * height, 0.15f));
    Node& wrapper = *Get_Wrapper();
    float ground = m_Rest_Place->y;
    m_Tween_Move_Do_Gravity_Y = Move_Local_Y(
        wrapper, ground + height, 0.2f, {.ease = Ease::Out_Quad, .on_complete = [=, this, &wrapper] {
            m_Tween_Move_Do_Gravity_Y = Move_Local_Y(wrapper, ground, 0.21f, {.ease = Ease::In_Quad, .on_complete = [=, this] {
                                                         Bounce_Once(0.75f * height, count - 1, sound);
                                                     }});
        }});
}

/// Things give way where they touch down and stretch on the way up, like soft toys.
void Base_Object::Squash(float most)
{
    if (Get_Is_Lock_Anim_Click() || m_Tween_Scale_Obj.Is_Running()) return; // it is still growing or shrinking
    m_Tween_Scale_Obj = Tween_Value(*this, 0, 1, 0.41f, [this, most](float time) {
        float flatter = 1.3f * most * std::sin(360 * Degrees * time) * (1 - time);
        Get_Wrapper()->Set_Local_Scale({1 + flatter / 2, 1 - flatter});
    }, {.ease = Ease::Linear});
}

Vec2 Base_Object::Get_Rest_Position() const
{
    Node& wrapper = *Get_Wrapper();
    if (!m_Rest_Place) return wrapper.Position();
    return wrapper.Parent() ? wrapper.Parent()->To_World(*m_Rest_Place) : *m_Rest_Place;
}

void Base_Object::End_Bounce()
{
    m_Rest_Place.reset();
    Set_Lock_Drag_Parent(false);
    Set_Is_Do_Gravity(false);
}

// ---- from one holder to the next ----

void Base_Object::Re_Check_Flip_Obj()
{
    Base_Object* holder = Get_Obj_Parent();
    bool is_Holder_Flipped = holder && holder->m_Model_Tile_Object.m_Is_Flip;
    Get_Wrapper()->Set_Local_Turn(m_Model_Tile_Object.m_Is_Flip == is_Holder_Flipped ? 0 : 180);
}

/// Under another node at the same place. Its own scale and angle stay its own, also when a holder is just being carried
/// and larger than usual.
void Base_Object::Hang_Under(Node* parent)
{
    Node& wrapper = *Get_Wrapper();
    Vec2 scale = wrapper.Local_Scale();
    float angle = wrapper.Local_Angle();
    wrapper.Set_Parent(parent);
    wrapper.Set_Local_Scale(scale);
    wrapper.Set_Local_Angle(angle);
    Re_Check_Flip_Obj();
    wrapper.Set_Local_Depth(0);
}

void Base_Object::Detach_To_Fly()
{
    Stop_Reset_Position();
    Base_Object* holder = Get_Obj_Parent();
    Hang_Under(nullptr);
    if (holder) holder->Check_Need_Has_Sorting_Group();
    Set_Sorting_Layer_Name("Default_2");
    Check_Active_Mask();
}

void Base_Object::Join_Holder(Base_Object& holder)
{
    if (holder.m_Holder_Children) {
        Vec2 place = Get_Place_At_Rest(holder, Get_Wrapper()->Position());
        Hang_Under(holder.m_Holder_Children.Get());
        Get_Wrapper()->Set_Local_Position(place);
    }
    Link_To(holder);
    holder.Check_Need_Has_Sorting_Group();
    Set_Order_In_Layer_V2(holder.Get_Sorting_Layer_Name(), holder.Get_Order_In_Layer_2(false, true, false) + 1);
}

/// Both records say where it belongs.
void Base_Object::Link_To(Base_Object& holder)
{
    if (m_Is_Deleted) return; // let go while somebody ate it
    holder.Add_Children(Get_Key());
    holder.Save_Data();
    if (holder.Get_Curr_Type_Object() != Kinds::Bus && !Get_Is_Door()) Set_Model_Parent(holder.Get_Key());
}

/// From now on the world remembers it where it will land, should the game end on the way.
void Base_Object::Remember_Landing(Base_Object& target, Vec2 wrapper_Place)
{
    if (!target.m_Holder_Children) return;
    Vec2 place = Get_Place_At_Rest(target, wrapper_Place);
    Link_To(target);
    m_Model_Tile_Object.m_Posision = {place.x, place.y, 0};
    m_Model_Tile_Object.m_Sorting_Layer.reset();
    Save_Data();
}

/// Where a thing ends whose target has gone meanwhile: on the floor below it, or else on the room's own.
void Base_Object::Fall_To_Floor()
{
    Data_Manager* room = Data_Manager::Instance.Get();
    Base_Object* floor = room ? room->Get_Floor_Of_Room(Get_Pos_Foot(), room->Get_Floor_Of_Room()) : nullptr;
    m_Type_Auto_Moving = Type_Auto_Moving::None;
    Set_Is_Lock_Drag(false);
    if (!floor || floor == this) {
        Save_Data();
        return;
    }
    Vec2 place = floor->Get_Pos_Inside_Collider_Can_Move(Get_Pos_Foot());
    Set_Auto_Move(floor, Type_Auto_Moving::Auto_Move_Object_Normal, {Type_Direction::Bottom, place}, false, 0, Type_Anim_Character::None);
}
