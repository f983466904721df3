#pragma once
#include "game/objects/object_companion.h"

/// Notes stay where they are pinned: anywhere on the board, but not on each other.
class Bulletin_Board : public Object_Companion
{
public:
    Mark m_Top_Right_Pos, m_Bottom_Left_Pos; ///< within the frame

    CONTENT_FIELDS(Object_Companion, m_Top_Right_Pos, m_Bottom_Left_Pos)

    std::optional<bool> Check_Is_Allow_Drag_Drop(const Base_Object& note) const override { return Check_Bound(note); }
    bool Check_Bound(const Base_Object& note) const;
};
