#pragma once
#include "engine/base/vec.h"
#include "game/core/types.h"

/// Where an object flies to, and the side from which it comes there.
struct Model_Auto_Move
{
    Type_Direction m_Type_Direction = Type_Direction::Left;
    Vec2 m_Pos_Auto_Move;       ///< for its foot, in the world
    Vec2 m_Pos_Local_Auto_Move; ///< the same in the target's space, filled in when it sets off
};
