#pragma once
#include "game/objects/movables/drag_drop_check_object.h"

/// A tool that leans over while it is carried, and stands up again where it is put. One with the role Is_Object_Rotation
/// also leans in somebody's hand, ready for use.
class Object_Rotate_Controller : public Drag_Drop_Check_Object
{
public:
    float m_Angle = 20, m_Speed = 50; ///< degrees, and degrees a second

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Angle, m_Speed)

    void Init_Create_Data() override;

protected:
    void Play_Moving_Event() override;
    void Play_Drop_Event() override;

private:
    bool Get_Is_Leaning_In_Hand() const;
};
