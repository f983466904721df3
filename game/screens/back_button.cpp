#include "game/screens/back_button.h"

#include "engine/screen/pointer.h"
#include "game/screens/animated_button.h"

bool Press_Back_Button()
{
    Press_Area* area = Find_Press_Area([](const Press_Area& some) { return some.Get_Component<Back_Button>() != nullptr; });
    if (area) area->Get_Component<AnimatedButton>()->Press();
    return area != nullptr;
}
