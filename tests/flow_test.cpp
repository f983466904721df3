#include "engine/scene/frame_loop.h"
#include "engine/time/clock.h"
#include "game/flow/app.h"
#include "game/flow/loading_overlay.h"
#include "game/flow/scene_change.h"
#include "game/flow/scene_loader.h"
#include "game/flow/update_manager.h"
#include "game/saved/data_manager.h"
#include "game/screens/global_canvas.h"
#include "game/screens/ui_game_play_in_room.h"

#include <gtest/gtest.h>

/// The whole game without a window, in a world of its own.
struct Flow : testing::Test
{
    std::filesystem::path save = std::filesystem::temp_directory_path() / ("flow_test_" + std::to_string(getpid()));
    std::unique_ptr<App> app = std::make_unique<App>(
        App::Settings{.baked = App::Default_Baked(), .save = save, .is_seen = false, .is_heard = false});

    ~Flow() override
    {
        app.reset();
        std::filesystem::remove_all(save);
    }
    void Run(float seconds)
    {
        for (int i = 0; i < int(seconds * 60 + .5f); ++i) {
            app->Step(1 / 60.f);
            app->Finish_Frame();
        }
    }
    static UI_Loading& Overlay() { return *Global_Canvas::Instance->m_UI_Loading; }
};

TEST_F(Flow, TheOverlayStaysItsShortestTimeAndUntilTheDestinationIsReady)
{
    Run(12);
    struct Case
    {
        float ready_after, closed_after;
    };
    for (auto [ready_after, closed_after] : {Case{0.3f, 2}, Case{3, 3}}) {
        for (Type_Loading kind : {Type_Loading::Normal, Type_Loading::Ads}) {
            int told = 0;
            Overlay().Open_UI(kind, 95, 1, kind == Type_Loading::Ads);
            Run(ready_after);
            Overlay().Set_Progress_Done([&] { ++told; });
            if (closed_after > ready_after) {
                EXPECT_TRUE(Overlay().Is_Open());
                EXPECT_EQ(told, 0);
            }
            Run(closed_after - ready_after + 0.1f);
            EXPECT_FALSE(Overlay().Is_Open()) << ready_after << Name_Of(kind);
            EXPECT_EQ(told, 1);
        }
    }
}

TEST_F(Flow, TheBarNeverGoesBackAndOnlyCreepsBeyond95Percent)
{
    Run(12);
    Overlay().Open_UI(Type_Loading::Normal, 0, 0, false);
    Run(0.1f);
    auto shown = [] { return Overlay().loadingSlider->Get_Progress(); };
    Overlay().Set_Progress(0.5f);
    Overlay().Set_Progress(0.3f);
    EXPECT_FLOAT_EQ(shown(), 0.5f);
    Overlay().Set_Progress(2);
    EXPECT_FLOAT_EQ(shown(), 0.95f);
    Overlay().Set_Auto_Increase_Progress(0.02f, 0.1f);
    Run(1);
    EXPECT_FLOAT_EQ(shown(), 1);
    EXPECT_EQ(Loading_Text(0.72f), "Loading..72%");
}

TEST_F(Flow, APlaceThatCantBeOpenedLeavesThePlayerWhereTheyAre)
{
    Run(12);
    Load_Scene(Type_Scene::Room_Normal_Floor_1);
    Load_Scene(Type_Scene::Home); // ignored: one change at a time
    Run(5);
    ASSERT_TRUE(Data_Manager::Instance);
    Ref<Data_Manager> room = Data_Manager::Instance;
    Load_Scene(Type_Scene::Room_Hospital_F3);
    Run(1);
    EXPECT_TRUE(room);
    EXPECT_FALSE(Overlay().Is_Open());
    EXPECT_TRUE(Global_Canvas::Instance->m_UI_Game_Play_In_Room->Is_Open());
    EXPECT_FALSE(LoadSceneManager::Instance->Is_Loading());
}

TEST_F(Flow, EveryFrameTheNewestComesFirstAndAFailureStopsNobody)
{
    static std::string order;
    struct Worker : Base_Update
    {
        void Loop_Update() override
        {
            order += Get_Node().m_Name;
            if (Get_Node().m_Name == "b") throw std::runtime_error("b can't work");
        }
    };
    for (const char* name : {"a", "b", "c"}) Node::New(name, &Node::Persistent_Root()).Add<Worker>();
    Run(1 / 60.f);
    EXPECT_EQ(order, "cba");
}
