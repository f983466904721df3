#pragma once
#include "engine/base/named_enum.h"

/// What things are and how they stand. Names and numbers stand in players' saved worlds: once shipped they never
/// change, odd spellings included.

/// The kind of a thing. The kinds that shared rules name stand in game/core/kinds.h.
using Type_Object = int;

/// On also means open, lit or running; None counts as absent.
NAMED_ENUM(Status_Object, None = -1, On, Off, Status_1, Status_2, Status_3, Status_4, Status_5, Status_6, Status_7, Status_8, Status_9,
           Status_10, Status_11, Status_12, Status_13, Status_14, Status_15)

NAMED_ENUM(Type_Direction, Left, Right, Top, Bottom, All, None, Left_Right, Top_Right, Top_Left, Top_Left_Right, Top_Move_Left_Right)
NAMED_ENUM(Status_Food, Not_Cook, Cooked)
NAMED_ENUM(Step_Plant_Tree, None = -1, Step_0, Step_1, Step_2, Step_3, Step_4, Step_5, Step_6, Step_7, Step_8, Step_9, Step_10)
NAMED_ENUM(Type_Water_Color, None = -1, White = 2, Pink, Yellow, Green)
