#pragma once
#include "game/objects/object_companion.h"

/// What grows in it is seen under a microscope.
class Petri_Dish : public Object_Companion
{
public:
    int m_Dish_Type = 0;

    CONTENT_FIELDS(Object_Companion, m_Dish_Type)
};

/// Its screen shows what is in the dish below its lens.
class Microscope_Controller : public Object_Companion
{
public:
    std::vector<Ref<Node>> m_Display_Sprites; ///< one for each type of dish

    CONTENT_FIELDS(Object_Companion, m_Display_Sprites)

    void Child_Landed(Base_Object& dish) override;
    void Contents_Changed() override;

private:
    void Set_Display(int dish_type); ///< -1: an empty screen

    Tween m_Tween_Delay;
};
