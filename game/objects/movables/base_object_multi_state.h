#pragma once
#include "game/objects/base_object.h"

/// Something fixed that takes up more room while it is open: a blind that is let down, a parasol. Its corners and its foot
/// are then those of the open shape.
class Base_Object_Multi_State : public Base_Object
{
public:
    Status_Object m_Status_Object = Status_Object::Off; ///< On: open
    Mark m_Point_Check_Inside_Object_Open, m_Pos_Top_Right_Open, m_Pos_Bottom_Left_Open;

    CONTENT_FIELDS(Base_Object, m_Status_Object, m_Point_Check_Inside_Object_Open, m_Pos_Top_Right_Open, m_Pos_Bottom_Left_Open)

    void Show_Status(Status_Object status) override;

    Mark Get_Point_Check_Inside_Object() const override;
    Mark Get_Trans_Pos_Top_Right(const Role_List& roles = {}) const override;
    Mark Get_Trans_Pos_Bottom_Left(const Role_List& roles = {}) const override;

private:
    Mark Pick(const Mark& open, const Mark& closed) const { return m_Status_Object == Status_Object::On && open ? open : closed; }
};
