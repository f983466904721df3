#pragma once
#include "game/objects/movables/base_object_move.h"

/// Something that takes up room in two ways: a book lies or stands, an umbrella is shut or open. All questions about its
/// corners are answered by the shape that it has for the holder in question.
class Base_Object_Two_Shapes : public Base_Object_Move
{
public:
    Mark m_Pos_Top_Right_2, m_Pos_Bottom_Left_2;
    std::vector<Mark> m_All_Point_Check_Auto_Move_2;

    CONTENT_FIELDS(Base_Object_Move, m_Pos_Top_Right_2, m_Pos_Bottom_Left_2, m_All_Point_Check_Auto_Move_2)

    virtual bool Get_Is_Second_Shape(const Role_List& roles) const = 0;

    const std::vector<Mark>& Get_All_Point_Check_Auto_Moves(const Role_List& roles = {}) const override
    {
        bool is_second = Get_Is_Second_Shape(roles) && !m_All_Point_Check_Auto_Move_2.empty();
        return is_second ? m_All_Point_Check_Auto_Move_2 : m_All_Point_Check_Auto_Moves;
    }
    Mark Get_Trans_Pos_Top_Right(const Role_List& roles = {}) const override
    {
        return Pick(roles, m_Pos_Top_Right_2, Base_Object_Move::Get_Trans_Pos_Top_Right(roles));
    }
    Mark Get_Trans_Pos_Bottom_Left(const Role_List& roles = {}) const override
    {
        return Pick(roles, m_Pos_Bottom_Left_2, Base_Object_Move::Get_Trans_Pos_Bottom_Left(roles));
    }

private:
    Mark Pick(const Role_List& roles, const Mark& second, const Mark& first) const
    {
        return second && Get_Is_Second_Shape(roles) ? second : first;
    }
};
