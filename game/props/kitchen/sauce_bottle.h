#pragma once
#include "game/objects/object_companion.h"

/// Ketchup or mustard: let go on food that it belongs on it makes a dish of that, and stays.
class Sauce_Bottle : public Object_Companion
{
public:
    std::string m_Sound_Name = "Pour";

    CONTENT_FIELDS(Object_Companion, m_Sound_Name)

    bool Check_Is_Can_Merge_Food(const Base_Object& food) const override;
    bool Handle_Drop(Base_Object* target, bool is_merge_food) override;
};
