#include "game/start/start_up.h"

#include "engine/device/surroundings.h"
#include "engine/draw/camera.h"
#include "engine/draw/world_text.h"
#include "engine/time/clock.h"
#include "game/ads/ads_controller.h"
#include "game/analytics/handle_firebase.h"
#include "game/core/place_types.h"
#include "game/core/root_global.h"
#include "game/core/update_manager.h"
#include "game/flow/loading_overlay.h"
#include "game/flow/root_manager.h"
#include "game/flow/scene_loader.h"
#include "game/missions/timer_manager.h"
#include "game/notifications/notification_manager.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"
#include "game/screens/language.h"
#include "game/screens/screen_builder.h"
#include "game/screens/ui_message.h"
#include "game/services/services.h"
#include "game/sound/sound_manager.h"
#include "game/start/shared_screens.h"

REGISTER_COMPONENT(UI_Loading_Start_Game)

static constexpr float Shortest_Time = 2;

template <class Root> static void Make_Root(const char* name) { Node::New(name, &Node::Persistent_Root()).Add<Root>(); }

void Start_Game(const Services* services)
{
    Services::Current = services;
    Make_Root<RootGlobal>("RootGlobal");
    Make_Root<Data_Global_Manager>("Data_Global_Manager");
    Make_Root<DataSaved>("DataSaved");
    Make_Root<SoundManager>("SoundManager");
    Make_Root<RootManager>("RootManager");
    Make_Root<LoadSceneManager>("LoadSceneManager");
    Make_Root<Update_Manager>("Update_Manager");
    Make_Root<Language_Manager>("Language_Manager");
    Make_Root<Timer_Manager>("Timer_Manager");
    Node& camera = Node::New("camera", &Node::Persistent_Root());
    camera.Add<Camera>();
    auto& canvas = Node::New("Global_Canvas", &camera).Add<Global_Canvas>();
    Build_Shared_Screens(canvas);
    if (services) {
        constexpr int before_messages = 2000;
        Make_Root<HandleFireBase>("HandleFireBase");
        Make_Root<NotificationManager>("NotificationManager");
        Build_Screen("ads/covers", canvas.Get_Node(), before_messages);
    }
    Build_Screen("start_loading", camera, 900);
}

void UI_Loading_Start_Game::First_Frame()
{
    AdManager::m_On_Consent_Form = [self = Ref<UI_Loading_Start_Game>(this)](bool is_open) {
        if (self) self->Set_Is_Stop_Loading(is_open);
    };
    AdManager::m_On_Consent_Done = [self = Ref<UI_Loading_Start_Game>(this)] {
        if (self) self->Set_Is_Agree_CMP();
    };
    if (AdManager::Instance) AdManager::Instance->StarCMP_Admod();
    Start_Routine(*this, Run_Bar());
}

void UI_Loading_Start_Game::LoadingProgress(float progress)
{
    progress = std::lerp(s_Shown_Before, 1.f, std::min(progress, 1.f));
    loadingSlider->Set_Progress(progress);
    txt_loading->Set_Text(Word_With_Percent("loading", progress));
}

void UI_Loading_Start_Game::Set_Is_Stop_Loading(bool is_stop)
{
    m_Tween_Release.Kill();
    m_Is_Stop_Loading = is_stop && Is_Online();
    if (m_Is_Stop_Loading) m_Tween_Release = Call_Later(*this, 10, [this] { m_Is_Stop_Loading = false; });
}

void UI_Loading_Start_Game::Set_Is_Agree_CMP() { Ads_Controller::Show_Banner(); }

/// Steps of about half a second, each taking its share of the time that is left: the bar gets faster towards the end.
Routine UI_Loading_Start_Game::Run_Bar()
{
    constexpr float from = 0.2f, to = 0.9f;
    float budget = std::clamp(m_Longest_Time - float(RootGlobal::Instance->m_Bootstrap_Load_Time), Shortest_Time, m_Longest_Time);
    float elapsed = 0, shown = from, before = 0;
    LoadingProgress(0);
    while (shown < to) {
        float left = budget - elapsed;
        float step = std::min(Random_Float(0.4f, 0.6f), std::max(left, 0.f));
        float add = left > 0 ? (to - from) * step / left : 1;
        if (m_Is_Stop_Loading && !Is_Online()) m_Is_Stop_Loading = false;
        if (!m_Is_Stop_Loading) shown = std::min(shown + add, 1.f);
        if (shown > 0.55f && shown < 0.8f) Ads_Controller::Show_Banner();
        if (AdManager* ads = AdManager::Instance.Get(); ads && shown >= 0.8f && ads->Is_ReadyAOA_All()) {
            ads->ShowAOA_All({});
            shown = 1;
        }
        m_Tween_Bar = Tween_Value(*this, std::exchange(before, shown), shown, step, [this](float part) { LoadingProgress(part); },
                                  {.ease = Ease::Linear});
        elapsed += step;
        co_await Seconds{step};
    }
    Start_Routine(*this, Open_Town());
}

Routine UI_Loading_Start_Game::Open_Town()
{
    while (!RootManager::Instance->Is_Installed()) co_await Next_Frame{};
    DataSaved::Set_Type_Action_Change_Scene(Type_Action_Change_Scene::Loading_To_Home);
    LoadSceneManager& loader = *LoadSceneManager::Instance;
    bool is_lost = false;
    if (!loader.Load(Type_Scene::Home, 1, [&is_lost] { is_lost = true; })) is_lost = true;
    while (loader.Is_Loading()) co_await Next_Frame{};
    if (is_lost) {
        Global_Canvas::Instance->m_UI_Message->Open_UI("town_closed", [this] { Start_Routine(*this, Open_Town()); });
        co_return;
    }
    RootGlobal::Instance->m_Is_Loading_To_Game = false;
    Ads_Controller::Show_Banner();
    Get_Node().Destroy();
}
