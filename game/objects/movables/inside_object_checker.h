#pragma once
#include "game/objects/movables/auto_rotate_object.h"

/// Leans where it belongs, such as a spade in the sand, and in somebody's hand, and stands upright elsewhere.
class Inside_Object_Checker : public AutoRotateObject
{
public:
    std::vector<Kind> m_Parent_Type_Objects; ///< there

    CONTENT_FIELDS(AutoRotateObject, m_Parent_Type_Objects)

    void Init_Create_Data() override;
    void End_Drop(Base_Object*) override { Check_Object_Rotation(); }
    void Dropped_Onto(Base_Object*) override { Check_Object_Rotation(); }

protected:
    void Play_Holding_Event() override;
    void Play_Drop_Event() override;

private:
    bool Get_Is_Resting() const;
    void Check_Object_Rotation();
    Tween m_Tween_Delay;
};
