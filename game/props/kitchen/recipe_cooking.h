#pragma once
#include "game/objects/object_companion.h"

/// Beside a dish: what it is made of. Any two parts of a row, let go one on the other, turn into it. Where a part is a
/// list, any of these kinds will do.
class Recipe_Cooking : public Object_Companion
{
public:
    std::vector<std::vector<std::vector<Kind>>> m_All_Part_Item_Merge;

    CONTENT_FIELDS(Object_Companion, m_All_Part_Item_Merge)

    static std::optional<Kind> Get_Dish(Type_Object food, Type_Object other_food);
};
