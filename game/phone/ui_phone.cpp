#include "game/phone/ui_phone.h"

#include "engine/device/app_info.h"
#include "engine/draw/sorting_group.h"
#include "engine/screen/pointer.h"
#include "engine/time/clock.h"
#include "game/ads/ads_controller.h"
#include "game/core/time_stamp.h"
#include "game/flow/sound_manager.h"
#include "game/phone/check_in.h"
#include "game/phone/reward_item.h"
#include "game/phone/royal_collecting_controller.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"
#include "game/screens/screen_builder.h"

REGISTER_COMPONENT(UI_Phone)

void UI_Phone::Create()
{
    m_Counter = m_Item_Displayer->Add<RoyalItemDisplayer>();
    m_Counter->_itemDisplay = m_Coin_Text;
    btn_update->Set_Active(App_Version_Code() < AdManager::Get_Latest_Version());
    frame->Add<Screen_Surface>().m_Blocks = false; // what lies within it is pressed
    SpawnFromSO();
}

/// They lie between the page and the phone's edge.
void UI_Phone::SpawnFromSO()
{
    auto& list = m_ScrollRect->Add<Sorting_Group>();
    list.Set_Layer(page->Layer());
    list.Set_Order(page->Order() + 1);

    int day = 0;
    for (const Json& reward : m_Data_Daily_Reward) {
        auto& item = Build_Screen<Reward_Item>("phone_day", *m_Daily_Content_Transform, day);
        item.Get_Node().m_Name = "Day_" + std::to_string(day + 1);
        item.Set_Reward(reward, ++day);
        m_List_Reward_Item.push_back(item);
    }
}

void UI_Phone::Init()
{
    Check_In::Check_Total_Days_Check_In();
    Check_Notify_Daily_Reward();
}

/// The list begins with the first present that waits, else with the next one.
void UI_Phone::Set_Reward_Item_Data()
{
    constexpr float top = -0.7f, below_each_other = 1.29f, size = 0.9f; // four of them fill the page
    constexpr int in_view = 4;
    int ready = Check_In::Get_First_Claimable(), count = int(m_List_Reward_Item.size()), first = 0;
    while (first < count && (ready ? first + 1 < ready : Check_In::Get_Is_Claimed(first + 1))) ++first;
    first = std::clamp(first, 0, std::max(count - in_view, 0));
    for (int i = 0; i < count; ++i) {
        Node& cell = m_List_Reward_Item[size_t(i)]->Get_Node();
        cell.Set_Local_Position({0, top + below_each_other * float(first - i)});
        cell.Set_Local_Scale(size);
        cell.Set_Active(i >= first && i < first + in_view);
        m_List_Reward_Item[size_t(i)]->Show();
    }
}

void UI_Phone::Check_Notify_Daily_Reward()
{
    std::erase_if(m_Notify_Image, [](auto& dot) { return !dot; });
    for (auto& dot : m_Notify_Image) dot->Set_Active(Check_In::Get_First_Claimable() > 0);
}

void UI_Phone::Add_Notify_Image(Node& dot)
{
    if (std::ranges::find(m_Notify_Image, Ref<Node>(dot)) == m_Notify_Image.end()) m_Notify_Image.push_back(dot);
    dot.Set_Active(Check_In::Get_First_Claimable() > 0);
}

// ---- coins ----

void UI_Phone::Update_Coin_Amount(int value, Vec2 place, bool is_Scale_Up)
{
    auto& data = *Data_Global_Manager::Instance;
    data.Set_Coin_Amount(data.Get_Coin_Amount() + value);
    if (Global_Canvas::Instance && Global_Canvas::Instance->m_UI_Phone) Global_Canvas::Instance->m_UI_Phone->Fly(value, place, is_Scale_Up);
    if (Type_House house = DataSaved::Get_Curr_Type_House(); house != Type_House::None)
        Firebase_Event::Log_Event_With_String("Coin collect_" + Firebase_Event::Get_Version() + Name_Of(house));
}

/// Onto the counter while the phone is open, in many small coins; else one to its button.
void UI_Phone::Fly(int value, Vec2 place, bool is_Scale_Up)
{
    if (!RoyalCollectingController::Instance) return;
    auto& flight = *RoyalCollectingController::Instance;
    if (!Is_Open()) return flight.CollectItemAtPosition({1, value, false, is_Scale_Up}, place, m_Pos_Phone_Button, nullptr);
    int each = value > 1 ? 2 : 1;
    flight.CollectItemAtPosition({value / each, each, true, true}, place, {*m_Item_Displayer, {}}, m_Counter.Get(), [this] {
        m_Counter->Show(Data_Global_Manager::Instance->Get_Coin_Amount()); // an odd rest is in it, too
    });
}

// ---- the screen ----

void UI_Phone::Enable()
{
    if (!Data_Global_Manager::Instance) return;
    Check_Notify_Daily_Reward();
    Set_Reward_Item_Data();
    m_Counter->Show(Data_Global_Manager::Instance->Get_Coin_Amount());
    Update_Clock();
    m_Tween_Loop = Call_Later(*this, float(60 - Wall_Seconds() % 60), [this] {
        Update_Clock();
        m_Tween_Loop = Call_Every(*this, 60, [this] { Update_Clock(); }, Follows::Real_Time);
    }, Follows::Real_Time);
}

void UI_Phone::Disable() { m_Tween_Loop.Kill(); }

void UI_Phone::Update_Clock()
{
    constexpr int a_minute = 60;
    std::string time = Time_Text(int(Wall_Seconds() % Seconds_A_Day / a_minute)); // hours and minutes look like minutes and seconds
    m_Clock_Text->Set_Text(time);
    if (float level = Battery_Level(); level > 0) m_Battery_Image->Set_Progress(level);
}

void UI_Phone::OnReadyOpenUI()
{
    Play_Click_Sound();
    UI_Board::OnReadyOpenUI();
    Ads_Controller::Hide_Banner();
    m_Close_Button->Set_Active(false); // it pops up when the phone is there
    m_Tween_Close_Button.Kill();
    m_Tween_Close_Button = Call_Later(*this, m_Time_Anim, [this] { m_Close_Button->Set_Active(true); });
}

void UI_Phone::Perpare_Before_Close_UI() { Show_Page(false); }

void UI_Phone::Show_Page(bool is_Rewards)
{
    m_Status_Group->Set_Active(!is_Rewards);
    m_Daily_Reward_Layout->Set_Active(is_Rewards);
}

void UI_Phone::_Btn_Click_Daily_Reward_Button()
{
    Play_Click_Sound();
    Set_Reward_Item_Data();
    Show_Page(true);
}

void UI_Phone::_Btn_Click_Back_To_Home_Button()
{
    Play_Click_Sound();
    Show_Page(false);
}

void UI_Phone::_Btn_On_Update_Button() { Open_Web_Address(m_Store_Address + App_Identifier()); }
void UI_Phone::_Btn_On_Pet_Button() { Play_Sound("Cat"); }
