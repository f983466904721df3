#include "game/props/kitchen/grill_controller.h"

#include "game/props/kitchen/cooking_controller.h"

REGISTER_COMPONENT(GrillController)

void GrillController::Anim_Open_Start()
{
    if (auto* heat = Get_Component<Cooking_Controller>()) heat->Stop_Cooking();
}

void GrillController::Anim_Close_Done()
{
    if (auto* heat = Get_Component<Cooking_Controller>()) heat->Start_Cooking();
}
