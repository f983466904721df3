#include "game/start/shared_screens.h"

#include "engine/draw/sorting_group.h"
#include "game/flow/loading_overlay.h"
#include "game/objects/sorting_layer.h"
#include "game/phone/royal_collecting_controller.h"
#include "game/phone/ui_phone.h"
#include "game/screens/global_canvas.h"
#include "game/screens/rate.h"
#include "game/screens/screen_builder.h"
#include "game/screens/ui_message.h"
#include "game/screens/ui_setting.h"

void Build_Shared_Screens(Global_Canvas& canvas)
{
    using namespace Screen_Order;
    Node& node = canvas.Get_Node();
    node.Set_Active(false); // no screen opens while it is put together
    canvas.m_UI_Game_Play_In_Room = Build_Screen<Base_UI>("in_room", node, In_Room);
    constexpr int before_buttons = 10000;
    Build_Screen("emotion_bar", canvas.m_UI_Game_Play_In_Room->Get_Node(), before_buttons);
    canvas.m_UI_Phone = Build_Screen<UI_Phone>("phone", node, Phone);
    Build_Screen("reward_confirm", node, Reward);
    canvas.m_UI_Setting = Build_Screen<UI_Setting>("settings", node, Setting);
    Build_Screen("languages", node, Languages);
    canvas.m_UI_Rate_App = Build_Screen<Rate>("rate", node, Rating);
    Node& notice = Build_Screen("notice", node, Notice);
    canvas.m_UI_Loading = Build_Screen<UI_Loading>("loading", node, Loading);
    canvas.m_Blur_Effect = Build_Screen("mist", node, Mist);
    canvas.m_UI_Message = Build_Screen<UI_Message>("message", node, Message);
    for (Node* screen : node.Children()) screen->Set_Active(false);
    for (Node* screen : {&canvas.m_UI_Loading->Get_Node(), canvas.m_Blur_Effect.Get(), &notice, &canvas.m_UI_Message->Get_Node()})
        screen->Get_Component<Sorting_Group>()->Set_Layer(Get_ID_Sorting_Layer("UI_2"));
    Node& coins = Node::New("coins", &node);
    auto& before_phone = coins.Add<Sorting_Group>();
    before_phone.Set_Layer(Get_ID_Sorting_Layer("UI"));
    before_phone.Set_Order(Coins);
    coins.Add<RoyalCollectingController>();
    node.Set_Active(true);
}
