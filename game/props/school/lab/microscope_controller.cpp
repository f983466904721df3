#include "game/props/school/lab/microscope_controller.h"

#include "game/objects/taps/base_click.h"

REGISTER_COMPONENT(Petri_Dish)
REGISTER_COMPONENT(Microscope_Controller)

/// Its tube comes down, as at a tap.
void Microscope_Controller::Child_Landed(Base_Object&)
{
    if (auto* tube = Get_Component<Base_Click>()) tube->On_Item_Click();
}

void Microscope_Controller::Contents_Changed()
{
    m_Tween_Delay = Call_Later(*this, 0.125f, [this] {
        auto dishes = Get_Base_Object().Get_Children();
        auto* dish = dishes.empty() ? nullptr : dishes.front()->Get_Component<Petri_Dish>();
        Set_Display(dish ? dish->m_Dish_Type : -1);
    });
}

void Microscope_Controller::Set_Display(int dish_type)
{
    for (int i = 0; i < std::ssize(m_Display_Sprites); ++i) m_Display_Sprites[size_t(i)]->Set_Active(i == dish_type);
}
