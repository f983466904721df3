#include "game/flow/scene_change.h"

#include "game/ads/ads_controller.h"
#include "game/core/place_types.h"
#include "game/core/places.h"
#include "game/flow/loading_overlay.h"
#include "game/flow/root_manager.h"
#include "game/flow/scene_loader.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"
#include "game/screens/ui_message.h"

/// The least time between the overlay and the next scene: by then the picture covers everything.
static constexpr float Shortest_Change = 0.35f;

bool Check_Scene_Has_Data(Type_Scene scene) { return Find_Place(scene); }

static void Cover_Screen(Type_Scene scene)
{
    Global_Canvas& canvas = *Global_Canvas::Instance;
    UI_Loading& overlay = *canvas.m_UI_Loading;
    canvas.m_UI_Game_Play_In_Room->Close_UI();
    if (canvas.Close_Boards()) Ads_Controller::Hide_Banner();
    if (!overlay.Is_Open()) overlay.Change_Load_Scene_Image(scene);
    overlay.Set_Auto_Increase_Progress(0.01f, 0.1f);
    overlay.Get_Node().Set_Active(true);
    canvas.Set_Is_Loading_Scene(true);
}

static void Tell(const std::string& word, std::function<void()> then = {})
{
    Global_Canvas::Instance->m_UI_Message->Open_UI(word, std::move(then));
}

/// The player stays where they were.
static void Go_Back(Ref<Data_Manager> room)
{
    if (room) room->Get_Node().Set_Parent(nullptr);
    Global_Canvas::Instance->m_UI_Loading->Cancel();
    if (room) Global_Canvas::Instance->m_UI_Game_Play_In_Room->Open_UI();
    Tell("place_closed");
}

/// Where they were is gone too, so the player finds themselves on the town map.
static void Go_To_Town_Instead(Type_Scene lost)
{
    auto go = [] {
        DataSaved::Set_Type_Action_Change_Scene(Type_Action_Change_Scene::Room_To_Home);
        Load_Scene(Type_Scene::Home);
    };
    if (lost == Type_Scene::Home) return Tell("town_closed", go);
    Tell("place_closed");
    go();
}

bool Load_Scene(Type_Scene scene)
{
    LoadSceneManager& loader = *LoadSceneManager::Instance;
    if (loader.Is_Loading()) return true;
    Log_Debug("==> Load Scene = ", Name_Of(scene));

    Cover_Screen(scene);

    // Kept alive until the next scene is ready: it writes the room when it goes.
    Ref<Data_Manager> room = Data_Manager::Instance;
    if (room) room->Get_Node().Set_Parent(&RootManager::Instance->Get_Node());

    bool is_found = loader.Load(scene, Shortest_Change, [scene] { Go_To_Town_Instead(scene); });
    if (!is_found) Go_Back(room);
    return is_found;
}
