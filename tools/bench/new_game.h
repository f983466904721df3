#pragma once
#include "game/core/place_types.h"
#include "game/flow/scene_change.h"
#include "game/flow/scene_loader.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"
#include "game/start/app.h"

/// The whole game in a new world, from its first scene to the town map.
class New_Game
{
public:
    New_Game() : m_Save(New_Folder()), m_App({.baked = App::Default_Baked(), .save = m_Save, .is_seen = false, .is_heard = false})
    {
        for (auto [taught, status] : {std::pair(Type_Tutorials::Tut_Start_Game, 0), {Type_Tutorials::Count_Enter_House, 5}})
            DataSaved::Set_Status_Tutorial(taught, status); // no hand shows what to do
        Wait_For_Scene();
    }
    ~New_Game() { std::filesystem::remove_all(m_Save); }

    void Run_Frame()
    {
        m_App.Step(1 / 60.f);
        m_App.Finish_Frame();
    }
    void Enter(Type_Scene room)
    {
        Load_Scene(room);
        Wait_For_Scene();
        if (Check_Scene_Has_Data(room) && !Data_Manager::Instance) throw std::runtime_error("it didn't open");
    }
    void Leave()
    {
        DataSaved::Set_Type_Action_Change_Scene(Type_Action_Change_Scene::Room_To_Home);
        Load_Scene(Type_Scene::Home);
        Wait_For_Scene();
    }

private:
    void Wait_For_Scene()
    {
        do Run_Frame();
        while (Global_Canvas::Instance->Get_Is_Loading_Scene() || LoadSceneManager::Instance->Get_Current_Scene() == Type_Scene::Loading);
    }
    static std::string New_Folder()
    {
        std::string folder = (std::filesystem::temp_directory_path() / "home_bench_XXXXXX").string();
        if (!mkdtemp(folder.data())) throw std::runtime_error("no folder for the world");
        return folder;
    }

    std::string m_Save;
    App m_App;
};
