#pragma once
#include "game/objects/movables/base_object_two_shapes.h"

/// Lies flat with things piled on it, and stands on a bookshelf.
class Base_Object_Book : public Base_Object_Two_Shapes
{
public:
    float m_Rotation = 90, m_Time = 0.25f; ///< how it turns to stand

    CONTENT_FIELDS(Base_Object_Two_Shapes, m_Rotation, m_Time)

    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Is_Object_Move, Type_Base_Object::Is_Book}; }
    void Create() override;
    void Start_Moving() override;
    void On_Mouse_Up(bool is_from_click) override;
    void End_Auto_Move(Type_Anim_Character anim) override;
    void End_Drop() override;
    void End_Move_Out_Recycle_Bin() override;
    void Create_Data_Sub_Base() override;
    void Show_Status(Status_Object status) override;

    bool Get_Is_Second_Shape(const Role_List& roles) const override;
    bool Get_Is_Has_Stack() const { return Is_Has_Child(); }

private:
    void Check_Rotate();
    void Set_Standing(bool stands, float duration);

    bool m_Is_Standing = false;
    Status_Object m_Status = Status_Object::Off;
    Vec2 m_Place_Standing; ///< of its picture, so that it stands where it lay
    Tween m_Tween_Rotate_Sprite, m_Tween_Move_When_Rotate_Sprite;
};
