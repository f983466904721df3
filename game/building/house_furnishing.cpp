#include "game/building/house_furnishing.h"

#include "game/core/my_utils.h"
#include "game/flow/scene_change.h"
#include "game/flow/scene_loader.h"
#include "game/flow/world_reset.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/house_maps.h"
#include "game/saved/saved_world.h"

void Furnish_House(Furnishing furnishing)
{
    if (!House_Controller::Instance) return;
    Type_House house = House_Controller::Instance->m_Type_House;
    if (!My_Utils::Check_Is_House_Build(house)) return;
    // Only once the old room is gone: until then its things still write where they are.
    LoadSceneManager::Instance->m_Between_Scenes = [=] {
        Saved_World::Together together;
        Clear_Built_House(My_Utils::Convert_Type_House_In_Town(house));
        if (furnishing == Furnishing::Empty) return;
        House_Maps::Restart(house);
        Data_Global_Manager::Instance->Clear_All_Type_Tile_Floor(house); // papered as it was built
        Data_Global_Manager::Instance->Clear_All_Color_Wall(house);
    };
    if (!Load_Scene(My_Utils::Convert_Type_House_To_Type_Scene(house))) LoadSceneManager::Instance->m_Between_Scenes = {};
}
