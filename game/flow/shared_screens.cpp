#include "game/screens/global_canvas.h"

#include "engine/draw/sorting_group.h"
#include "game/ads/ads_controller.h"
#include "game/flow/loading_overlay.h"
#include "game/flow/root_manager.h"
#include "game/flow/travel.h"
#include "game/objects/sorting_layer.h"
#include "game/phone/royal_collecting_controller.h"
#include "game/phone/ui_phone.h"
#include "game/saved/data_saved.h"
#include "game/screens/rate.h"
#include "game/screens/screen_builder.h"
#include "game/screens/ui_game_play_in_room.h"
#include "game/screens/ui_message.h"
#include "game/screens/ui_setting.h"

/// Which of the shared screens is in front of which.
enum Screen_Order {
    In_Room = 0,
    First_Board = 60,
    Phone = 80,
    Reward = 85,
    Coins = 90,
    Setting = 100,
    Languages = 110,
    Rating = 120,
    Notice = 130,
    Loading = 1000,
    Mist = 1050,
    Message = 1100
};

void Global_Canvas::Create()
{
    if (!Become_Instance()) return;
    Node& node = Get_Node();
    node.Set_Active(false); // no screen opens while it is put together
    m_UI_Game_Play_In_Room = Build_Screen<UI_Game_Play_In_Room>("in_room", node, In_Room);
    constexpr int before_Buttons = 10000;
    Build_Screen("emotion_bar", m_UI_Game_Play_In_Room->Get_Node(), before_Buttons);
    m_UI_Phone = Build_Screen<UI_Phone>("phone", node, Phone);
    Build_Screen("reward_confirm", node, Reward);
    m_UI_Setting = Build_Screen<UI_Setting>("settings", node, Setting);
    Build_Screen("languages", node, Languages);
    m_UI_Rate_App = Build_Screen<Rate>("rate", node, Rating);
    Build_Screen("notice", node, Notice);
    m_UI_Loading = Build_Screen<UI_Loading>("loading", node, Loading);
    m_Blur_Effect = Build_Screen("mist", node, Mist);
    m_UI_Message = Build_Screen<UI_Message>("message", node, Message);
    for (Node* screen : node.Children()) screen->Set_Active(false);
    for (Node* screen : {&m_UI_Loading->Get_Node(), m_Blur_Effect.Get(), &m_UI_Message->Get_Node()})
        screen->Get_Component<Sorting_Group>()->Set_Layer(Get_ID_Sorting_Layer("UI_2"));
    Node& coins = Node::New("coins", &node);
    auto& before_phone = coins.Add<Sorting_Group>();
    before_phone.Set_Layer(Get_ID_Sorting_Layer("UI"));
    before_phone.Set_Order(Coins);
    coins.Add<RoyalCollectingController>();
    node.Set_Active(true);
}

void Global_Canvas::Set_Is_Loading_Scene(bool is_loading)
{
    m_Is_Loading_Scene = is_loading;
    if (is_loading) m_UI_Loading->Get_Node().Set_Active(true);
}

bool Global_Canvas::Close_Boards()
{
    bool is_any = false;
    for (Node* screen : Get_Node().Children()) {
        auto* board = screen->Get_Component<Base_UI>();
        auto* place = screen->Get_Component<Sorting_Group>();
        if (!board || !board->Is_Open() || !place || place->Order() < First_Board || place->Order() >= Loading) continue;
        board->Close_UI();
        is_any = true;
    }
    return is_any;
}

void Global_Canvas::Change_Scene_From_House_To_Home(std::function<void()> then)
{
    auto go = [then = std::move(then)](bool is_with_ad) {
        Travel(Type_Scene::Home, {.action = Type_Action_Change_Scene::Room_To_Home, .is_with_ad = is_with_ad, .on_leave = then});
    };
    if (DataSaved::Get_Is_Show_Rate_App() && RootManager::Instance->Check_Is_Can_Show_Rate()) {
        DataSaved::Set_Is_Show_Rate_App(false); // once in a run
        return m_UI_Rate_App->Open_UI([go] { go(false); });
    }
    go(!AdManager::Get_Is_Off_Inter_House_To_Map());
}
