#include "game/building/house_furnishing.h"

#include "game/core/my_utils.h"
#include "game/core/places.h"
#include "game/flow/scene_loader.h"
#include "game/flow/travel.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/house_maps.h"
#include "game/saved/saved_world.h"
#include "game/town/world_reset.h"

static void Furnish(Type_House house, Furnishing furnishing)
{
    Saved_World::Together together;
    Clear_Built_House(My_Utils::Convert_Type_House_In_Town(house));
    if (furnishing == Furnishing::Empty) return;
    House_Maps::Restart(house);
    Data_Global_Manager::Instance->Clear_All_Type_Tile_Floor(house); // papered as it was built
    Data_Global_Manager::Instance->Clear_All_Color_Wall(house);
}

void Furnish_House(Furnishing furnishing, std::function<void()> on_leave)
{
    if (!House_Controller::Instance) return;
    const Type_House house = House_Controller::Instance->m_Type_House;
    const Place* place = Find_Place(house);
    if (!place || !My_Utils::Check_Is_House_Build(house)) return;
    Travel(place->scene, {.action = Get_Action_To(place->town), .until_gone = 0.15f, .on_leave = [=] {
        // Only once the old room is gone: until then its things still write where they are.
        LoadSceneManager::Instance->m_Between_Scenes = [=] { Furnish(house, furnishing); };
        on_leave();
    }, .on_refused = [] { LoadSceneManager::Instance->m_Between_Scenes = {}; }});
}
