#include "game/analytics/events.h"
#include "game/core/places.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/saved/data_manager.h"

void Base_Drag_And_Drop::Log_Interact_Object()
{
    const Place* place = Data_Manager::Instance ? Find_Place(Data_Manager::Instance->Get_Type_House()) : nullptr;
    if (place && place->touched) Log(place->touched);
}
