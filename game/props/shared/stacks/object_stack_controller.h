#pragma once
#include "game/objects/object_companion.h"

/// A pile of cups or swim rings: what is taken out of it lets those above sink, and what is put on it comes to lie on top.
class Object_Stack_Controller : public Object_Companion
{
public:
    std::vector<Mark> m_Stack_Positions;    ///< from below
    std::vector<Kind> m_Model_Tile_Objects; ///< what it takes, as many as it has places

    CONTENT_FIELDS(Object_Companion, m_Stack_Positions, m_Model_Tile_Objects)

    std::optional<bool> Check_Is_Allow_Drag_Drop(const Base_Object& object) const override;

    void Contents_Changed() override;

private:
    std::vector<uint32_t> m_Pile; ///< from below
};
