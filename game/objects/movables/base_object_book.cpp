#include "game/objects/movables/base_object_book.h"

#include "game/objects/collider_drag_object.h"
#include "game/objects/object_motion.h"

REGISTER_COMPONENT(Base_Object_Book)

/// The second shape is that of the shut book, turned.
void Base_Object_Book::Create()
{
    Base_Object_Two_Shapes::Create();
    if (!m_Sprite || m_Pictures_By_Status.size() < 2) return;
    Rect lying = m_Pictures_By_Status[size_t(Status_Object::Off)]->area;
    float sine = std::sin(m_Rotation * Degrees), cosine = std::cos(m_Rotation * Degrees);
    Rect turned = Polygon::Box(lying.min, lying.max).Moved_By({cosine, sine, -sine, cosine}).Bounds();
    Vec2 size = turned.Size();
    m_Place_Standing = -Vec2{turned.Centre().x, turned.min.y};

    auto at = [&](float x, float y) { return Mark{Get_Node(), {x, y}}; };
    float side = size.x / 2;
    m_Pos_Top_Right_2 = at(side, size.y);
    m_Pos_Bottom_Left_2 = at(-side, 0);
    m_All_Point_Check_Auto_Move_2 = {at(0, 0), at(-side / 2, 0), at(side / 2, 0)};
}

bool Base_Object_Book::Get_Is_Second_Shape(const Role_List& roles) const
{
    return std::ranges::count(roles, Type_Base_Object::Is_Can_Holder_Book) && !Get_Is_Has_Stack();
}

// ---- when it turns ----

void Base_Object_Book::Create_Data_Sub_Base()
{
    Base_Object* holder = Get_Obj_Parent();
    Set_Standing(holder && Get_Is_Second_Shape(holder->m_Type_Base_Object) && Get_Model_Tile_Object().Get_Data_Children().empty(), 0);
}

void Base_Object_Book::Start_Moving()
{
    Base_Object_Two_Shapes::Start_Moving();
    if (!Get_Is_Has_Stack()) Set_Standing(true, m_Time);
}

void Base_Object_Book::On_Mouse_Up(bool is_from_click)
{
    Base_Object_Two_Shapes::On_Mouse_Up(is_from_click);
    if (Get_Motion().Get_Type_Auto_Moving() == Type_Auto_Moving::None) Check_Rotate();
}

void Base_Object_Book::End_Auto_Move(Type_Anim_Character anim)
{
    Base_Object_Two_Shapes::End_Auto_Move(anim);
    Check_Rotate();
}

void Base_Object_Book::End_Drop() { Check_Rotate(); }

void Base_Object_Book::End_Move_Out_Recycle_Bin()
{
    Base_Object_Two_Shapes::End_Move_Out_Recycle_Bin();
    Check_Rotate();
}

void Base_Object_Book::Check_Rotate()
{
    if (Get_Motion().Get_Is_Moving_Into_Recycle_Bin()) return;
    Base_Object* holder = Get_Motion().Get_Target_Dropping() ? Get_Motion().Get_Target_Dropping() : Get_Obj_Parent();
    Set_Standing(holder && Get_Is_Second_Shape(holder->m_Type_Base_Object), m_Time);
}

// ---- how it turns ----

void Base_Object_Book::Set_Standing(bool stands, float duration)
{
    m_Is_Standing = stands;
    Show_Status(m_Status);
    for (auto& surface : {m_Collider_Can_Move, m_Collider_Auto_Move}) // nothing lies on its edge
        if (surface) surface->Set_Enabled(!stands);
    if (!m_Sprite) return;
    Node& picture = m_Sprite->Get_Node();
    float angle = stands ? m_Rotation : 0;
    Vec2 place = stands ? m_Place_Standing : Vec2{};
    m_Tween_Rotate_Sprite.Kill();
    m_Tween_Move_When_Rotate_Sprite.Kill();
    if (duration == 0) {
        picture.Set_Local_Angle(angle);
        picture.Set_Local_Position(place);
        return;
    }
    m_Tween_Rotate_Sprite = Rotate_To(picture, angle, duration, {.ease = Ease::Linear});
    m_Tween_Move_When_Rotate_Sprite = Move_Local(picture, place, duration, {.ease = Ease::Linear});
}

/// Standing, it is shut whatever a tap said; it opens again where it lies.
void Base_Object_Book::Show_Status(Status_Object status)
{
    m_Status = status;
    Base_Object_Two_Shapes::Show_Status(m_Is_Standing ? Status_Object::Off : status);
    if (m_Is_Standing && m_Collider_Drag_Object)
        m_Collider_Drag_Object->m_Collider->m_Polygon = Polygon::Box(m_Pos_Bottom_Left_2.local, m_Pos_Top_Right_2.local);
}
