#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// The rail of a sliding door or window: a finger moves it between two ends, a tap sends it to the other one.
class Door_Controller : public Object_Companion
{
public:
    Type_Direction m_Type_Door_Slide = Type_Direction::None; ///< Left_Right, or Top for up and down
    Vec2 m_Min_Pos, m_Max_Pos;                               ///< the ends, in what it stands in
    bool m_Is_Mute_Sound = false;

    CONTENT_FIELDS(Object_Companion, m_Type_Door_Slide, m_Min_Pos, m_Max_Pos, m_Is_Mute_Sound)

    void Move_To_Other_End();
    bool On_Move_Object() override; ///< a finger stops it

private:
    bool Get_Is_Sideways() const { return m_Type_Door_Slide == Type_Direction::Left_Right; }

    bool m_Is_To_Max = false;
    Tween m_Tween_Move;
};
