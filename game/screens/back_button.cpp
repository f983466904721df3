#include "game/screens/back_button.h"

#include "engine/screen/pointer.h"
#include "game/screens/animated_button.h"

void Press_Back_Button()
{
    Press_Area* area = Find_Press_Area([](const Press_Area& some) {
        const std::string& name = some.Get_Node().m_Name;
        return (name == "btn_close" || name == "btn_back" || name == "btn_no") && some.Get_Component<AnimatedButton>();
    });
    if (area) area->Get_Component<AnimatedButton>()->Press();
}
