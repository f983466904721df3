#pragma once
#include "game/core/kinds.h"
#include "game/objects/object_companion.h"

/// What is let go at its top slides down into what stands at its foot, and comes to lie on those before it.
class Slide_Verticle_Controller : public Object_Companion
{
public:
    std::optional<Kind> m_Key_Parent_End_Slide; ///< what stands there; else the floor
    Mark m_Pos_Start_Slide, m_Pos_End_Slide;
    std::string m_Sound_Landing;

    CONTENT_FIELDS(Object_Companion, m_Key_Parent_End_Slide, m_Pos_Start_Slide, m_Pos_End_Slide, m_Sound_Landing)

    bool Child_Dropped(Base_Object& child) override;

private:
    Vec2 Get_Place_At_Foot(const Base_Object& object);
    int m_Total_Obj_Slide = 0;
};
