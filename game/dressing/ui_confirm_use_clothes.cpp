#include "game/dressing/ui_confirm_use_clothes.h"

#include "game/ads/ads_controller.h"
#include "game/flow/travel.h"
#include "game/screens/global_canvas.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(UI_Confirm_Use_Clothes)
REGISTER_SCREEN(UI_Confirm_Use_Clothes, "confirm_clothes", 90)

void UI_Confirm_Use_Clothes::Open_UI(std::function<void(bool)> on_close, const Model_Data_Confirm_Clothes& clothes)
{
    m_Is_Yes = false;
    Show(clothes);
    Open_UI([this, on_close = std::move(on_close)] {
        if (on_close) on_close(m_Is_Yes);
    });
}

/// Back hair lies behind the head, front hair before it.
void UI_Confirm_Use_Clothes::Show(const Model_Data_Confirm_Clothes& clothes)
{
    constexpr float not_hair = 0.7f, up = 0.3f;
    bool is_hair = clothes.m_Is_Hair_After || clothes.m_Is_Hair_Front;
    for (auto& place : {m_Icon_Clothes, m_Icon_Hair_After}) {
        place->Destroy_Children();
        place->Set_Active((place == m_Icon_Hair_After) == clothes.m_Is_Hair_After);
        place->Set_Local_Scale(is_hair ? 1 : not_hair);
        if (!clothes.m_Icon || !place->Is_Active_Self()) continue;
        clothes.m_Icon(*place);
        std::vector<Renderable*> drawn;
        place->Collect(drawn);
        int head = m_Icon_Head->Get_In_Children<Sprite>()->Order();
        for (Renderable* picture : drawn) picture->Set_Order(head + (clothes.m_Is_Hair_After ? -1 : 1));
    }
    m_Icon_Head->Set_Active(is_hair);
    for (auto& part : {m_Icon_Clothes, m_Icon_Hair_After, m_Icon_Head}) part->Set_Local_Position({0, clothes.m_Is_Hair_Front ? 0 : up});
    m_Layout_Has_Icon->Set_Active(bool(clothes.m_Icon));
    m_Layout_No_Icon->Set_Active(!clothes.m_Icon);
}

// ---- the answer ----

void UI_Confirm_Use_Clothes::Leave_With(bool is_yes)
{
    m_Is_Yes = is_yes;
    Leave();
}

void UI_Confirm_Use_Clothes::_Btn_Yes() { Show_Inter(true); }
void UI_Confirm_Use_Clothes::_Btn_No() { Show_Inter(false); }

void UI_Confirm_Use_Clothes::Show_Inter(bool is_yes)
{
    if (m_Is_Lock_Click) return;
    m_Is_Lock_Click = true;
    Play_Click_Sound();
    if (AdManager::Get_Is_Off_Inter_Popup_In_Scene() || !Ads_Controller::Get_Is_AD_Inter_Ready()) return Leave_With(is_yes);
    Show_Ad_Around(*this, AdManager::Get_Is_SHOW_LOADING_POPUP_IN_SCENE(), [=, this] { Leave_With(is_yes); });
}

void UI_Confirm_Use_Clothes::_Btn_Close_OnClick()
{
    if (m_Is_Lock_Click) return;
    m_Is_Lock_Click = true;
    Play_Click_Sound();
    if (AdManager::Get_Is_Off_Inter_Popup_In_Scene()) return Leave_With(false);
    Show_Ad_Around(*this, false, [this] { Leave_With(false); });
}
