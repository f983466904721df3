#include "game/town/ui_town.h"

#include "engine/draw/camera.h"
#include "engine/time/tween.h"
#include "game/ads/ads_controller.h"
#include "game/flow/loading_overlay.h"
#include "game/flow/scene_change.h"
#include "game/flow/scenes.h"
#include "game/flow/sound_manager.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"
#include "game/screens/ui_setting.h"
#include "game/town/canvas_home.h"
#include "game/town/city_house.h"
#include "game/town/home_input.h"
#include "game/town/ui_home.h"

REGISTER_COMPONENT(UI_Town)

using House = Type_House_In_Town;
using Floor = Type_Floor;

/// Which scene a floor of a place is, and where the way there starts.
struct Entrance
{
    House house;
    Floor floor;
    Type_Scene scene;
    Type_Action_Change_Scene action;
    const char* event;
};

using enum Type_Scene;
using enum Type_Action_Change_Scene;
static constexpr Entrance Entrances[] = {
    {House::House_Normal, Floor::Floor_1, Room_Normal_Floor_1, Home_To_Room_Normal, "Simple_House_"},
    {House::House_Normal, Floor::Floor_2, Room_Normal_Floor_2, Home_To_Room_Normal, "Simple_House_"},
    {House::House_Haunted, Floor::Floor_1, Room_Haunted_F1, Home_To_House_Haunted, "Haunted_House_"},
    {House::House_Haunted, Floor::Floor_2, Room_Haunted_F2, Home_To_House_Haunted, "Haunted_House_"},
    {House::House_Haunted, Floor::Floor_1_Gate, Room_Haunted_Gate_F1, Home_To_House_Haunted, "Haunted_House_"},
    {House::House_Haunted, Floor::Floor_1_Backyard, Room_Haunted_Backyard_F1, Home_To_House_Haunted, "Haunted_House_"},
    {House::House_Haunted, Floor::Floor_1_Basement, Room_Haunted_Basement_F1, Home_To_House_Haunted, "Haunted_House_"},
    {House::House_Mall, Floor::Floor_1, Room_Mall_Floor_1, Home_To_House_Mall, "Mall_House_"},
    {House::House_Mall, Floor::Floor_2, Room_Mall_Floor_2, Home_To_House_Mall, "Mall_House_"},
    {House::House_Mall, Floor::Floor_3, Room_Mall_Floor_3, Home_To_House_Mall, "Mall_House_"},
    {House::House_Noel, Floor::Floor_1, Room_Noel_Floor_1, Home_To_House_Noel, "Noel_House_"},
    {House::House_Makeup_Salon, Floor::Floor_1, Room_Makeup_Salon_Floor_1, Home_To_House_Makeup_Salon, "Makeup_Salon_House_"},
    {House::House_Hair_Salon, Floor::Floor_1, Room_Hair_Salon_Floor_1, Home_To_House_Hair_Salon, "Hair_Salon_House_"},
    {House::House_Beach, Floor::Floor_1, Room_Beach_Floor_1, Home_To_House_Beach, "Beach_"},
    {House::School, Floor::Floor_1, Room_School_Yard, Home_To_School, "School_Yard_"},
    {House::School, Floor::Floor_2, Room_School_Class, Home_To_School, "School_Class_F1_"},
    {House::School, Floor::Floor_3, Room_School_Carteen, Home_To_School, "School_Carteen_"},
    {House::School, Floor::Floor_2_F2, Room_School_Class_F2, Home_To_School, "School_Class_F2_"},
    {House::School, Floor::Floor_4, Room_School_Gymnasium, Home_To_School, "School_Gymnasium_"},
    {House::Build_House_1, Floor::Floor_1, Type_Scene::Build_House_1, Home_To_Build_House_1, "Custom_House_"},
    {House::Build_House_2, Floor::Floor_1, Type_Scene::Build_House_2, Home_To_Build_House_2, "House_Build_2_"},
    {House::Build_House_3, Floor::Floor_1, Type_Scene::Build_House_3, Home_To_Build_House_3, "House_Build_3_"},
    {House::Build_House_4, Floor::Floor_1, Type_Scene::Build_House_4, Home_To_Build_House_4, "House_Build_4_"},
    {House::Build_House_5, Floor::Floor_1, Type_Scene::Build_House_5, Home_To_Build_House_5, "House_Build_5_"},
};

/// The floor that was left last, else the place's first. None for a place that can't be entered yet.
static const Entrance* Find_Entrance(House house, Floor floor)
{
    const Entrance* first = nullptr;
    for (const Entrance& entrance : Entrances) {
        if (entrance.house != house || !Find_Scene(entrance.scene)) continue;
        if (entrance.floor == floor) return &entrance;
        if (!first) first = &entrance;
    }
    return first;
}

void UI_Town::Enable()
{
    CityHouseBase::OnClickHouse = [this](House house, Floor floor) { _Btn_Go_To_House(house, floor); };
}

void UI_Town::Disable() { CityHouseBase::OnClickHouse = nullptr; }

void UI_Town::OnReadyOpenUI()
{
    m_Is_Entering = false;
    Camera::Main()->Get_Node().Set_Local_Scale(1);
    UI_Loading& overlay = *Global_Canvas::Instance->m_UI_Loading;
    if (DataSaved::Get_Type_Action_Change_Scene() == Room_To_Home) overlay.Set_Progress_Done({});
    Vec3 home{Canvas_Home::Instance->Position_Of(House::House_Normal, Floor::Floor_1).x, 0, 0};
    Home_Input::Instance->Set_Camera(Data_Global_Manager::Instance->Get_World_Map_Position_Camera(home).Plane());
    Home_Input::Instance->Set_Listening(true);
    Ads_Controller::Show_Banner();
}

void UI_Town::_Btn_Go_To_House(House house, Floor floor)
{
    if (m_Is_Entering || !Find_Entrance(house, floor)) return;
    m_Is_Entering = true;
    Home_Input::Instance->Set_Listening(false);
    Play_Anim_Focus_House(house, floor, [=, this] {
        bool without_ad = !Data_Global_Manager::Instance->m_Is_Show_Inter_When_Click_House || AdManager::ON_OFF_INTER == 2;
        auto go = [=, this] { On_Ready_Change_Scene(house); };
        if (without_ad) go();
        else Ads_Controller::Show_Intertital(go);
    });
}

void UI_Town::Play_Anim_Focus_House(House house, Floor floor, std::function<void()> then)
{
    constexpr float seconds = 1.5f;
    Node& camera = Camera::Main()->Get_Node();
    Move(camera, Canvas_Home::Instance->Position_Of(house, floor), seconds, {.ease = Ease::In_Out_Quad});
    Scale_To(camera, {m_Target_Zoom, m_Target_Zoom}, seconds, {.ease = Ease::In_Out_Quad, .on_complete = std::move(then)});
}

void UI_Town::On_Ready_Change_Scene(House house)
{
    UI_Loading& overlay = *Global_Canvas::Instance->m_UI_Loading;
    overlay.Change_Load_Scene_Image(house);
    overlay.Open_UI(Type_Loading::Normal, 5, 0, false);
    overlay.Set_Progress(0.05f);
    DataSaved::Set_Curr_House(house);
    SoundManager::Instance->PlaySound("House_Enter");
    int entries = DataSaved::Get_Status_Tutorial(Type_Tutorials::Count_Enter_House);
    if (entries == 1) Firebase_Event::Log_Event_With_String(Name_Of(house) + "_" + Firebase_Event::Get_Version() + "_First_Play");
    if (entries <= 4) DataSaved::Set_Status_Tutorial(Type_Tutorials::Count_Enter_House, entries + 1);

    Call_Later(*this, 1, [house] {
        const Entrance& entrance = *Find_Entrance(house, DataSaved::Get_Current_Floor_Of_House(house));
        DataSaved::Set_Current_Floor_Of_House(house, entrance.floor);
        DataSaved::Set_Type_Action_Change_Scene(entrance.action);
        Firebase_Event::Log_Event_With_String(entrance.event + Firebase_Event::Get_Version() + "_Play");
        Load_Scene(entrance.scene);
    }, Follows::Real_Time);
}

void UI_Town::_Btn_Back_On_Click()
{
    Data_Global_Manager::Instance->Set_World_Map_Position_Camera(Camera::Main()->Get_Node().Position().x);
    SoundManager::Instance->PlaySound("Button_Click");
    Canvas_Home::Instance->m_UI_Home->Open_UI();
    Close_UI();
}

void UI_Town::_Btn_Setting_On_Click()
{
    SoundManager::Instance->PlaySound("Button_Click");
    Global_Canvas::Instance->m_UI_Setting->Open_UI([] { Ads_Controller::Show_Banner(); });
}
