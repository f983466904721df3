#include "game/screens/ui_game_play_in_room.h"

#include "game/ads/ads_controller.h"
#include "game/flow/scene_change.h"
#include "game/flow/sound_manager.h"
#include "game/phone/ui_phone.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_global_manager.h"
#include "game/screens/animated_button.h"
#include "game/screens/global_canvas.h"
#include "game/screens/people/ui_drag_drop_character.h"

REGISTER_COMPONENT(UI_Game_Play_In_Room)

void UI_Game_Play_In_Room::Open_UI(Type_Scene scene)
{
    m_Type_Scene = scene;
    Open_UI();
}

void UI_Game_Play_In_Room::OnReadyOpenUI()
{
    m_Is_Lock_Click = m_Is_Panel_Moving = false;
    Set_Show_Tab_Group_Character(false);
    bool is_built = m_Type_Scene >= Type_Scene::Build_House_1 && m_Type_Scene <= Type_Scene::Build_House_5;
    m_Obj_Btn_Build->Set_Active(is_built);
    Global_Canvas::Instance->m_UI_Phone->Add_Notify_Image(*m_Notify_Image);
}

/// What is told when a room is left: its house, and the way out of it.
struct Back_Event
{
    Type_Scene scene;
    const char *house, *way;
};
using enum Type_Scene;
static constexpr Back_Event Back_Events[] = {
    {Room_Normal_Floor_1, "Simple_House_", "_First_Back"},
    {Room_Normal_Floor_2, "Simple_House_", "_Second_Back"},
    {Room_Haunted_Gate_F1, "Haunted_House_", "_Frontyard_Back"},
    {Room_Haunted_F1, "Haunted_House_", "_First_Back"},
    {Room_Haunted_Backyard_F1, "Haunted_House_", "_Backyard_Back"},
    {Room_Haunted_Basement_F1, "Haunted_House_", "_Basement_Back"},
    {Room_Haunted_F2, "Haunted_House_", "_Second_Back"},
    {Room_Mall_Floor_1, "Mall_House_", "_First_Back"},
    {Room_Mall_Floor_2, "Mall_House_", "_Second_Back"},
    {Room_Mall_Floor_3, "Mall_House_", "_Third_Back"},
    {Room_Noel_Floor_1, "Noel_House_", "_First_Back"},
    {Room_Makeup_Salon_Floor_1, "Makeup_Salon_House_", "_First_Back"},
    {Room_Hair_Salon_Floor_1, "Hair_Salon_House_", "_First_Back"},
    {Room_Beach_Floor_1, "Beach_", "_First_Back"},
    {Room_School_Yard, "School_", "_Yard_Back"},
    {Room_School_Class, "School_", "_Class_Back"},
    {Room_School_Class_F2, "School_", "_Class_F2_Back"},
    {Room_School_Carteen, "School_", "_Carteen_Back"},
    {Room_School_Gymnasium, "School_", "_Gymnasium_Back"},
    {Build_House_1, "House_Build_Normal_1_", "_Back"},
    {Build_House_2, "House_Build_Normal_2_", "_Back"},
    {Build_House_3, "House_Build_Normal_3_", "_Back"},
    {Build_House_4, "House_Build_Normal_4_", "_Back"},
    {Build_House_5, "House_Build_Normal_5_", "_Back"},
};

void UI_Game_Play_In_Room::_Btn_Back_On_Click()
{
    if (m_Is_Lock_Click) return;
    SoundManager::Instance->PlaySound("Button_Click");
    if (Check_Scene_Has_Data(m_Type_Scene)) {
        m_Is_Lock_Click = true;
        Firebase_Event::Log_Event_With_String("Home_" + Firebase_Event::Get_Version() + "_Back");
        Global_Canvas::Instance->Change_Scene_From_House_To_Home({});
    }
    for (auto& event : Back_Events)
        if (event.scene == m_Type_Scene) Firebase_Event::Log_Event_With_String(event.house + Firebase_Event::Get_Version() + event.way);
    Data_Global_Manager::Instance->Save_Data_Load_House();
}

// ---- the people's panel ----

void UI_Game_Play_In_Room::Set_Show_Tab_Group_Character(bool is_open)
{
    m_Obj_Btn_Character->Set_Active(!is_open);
    m_Btn_Close_Group_Character->Set_Active(is_open);
    m_Obj_Btn_Emotion_2->Set_Active(!is_open); // people stand there
}

void UI_Game_Play_In_Room::_Btn_Character_On_Click()
{
    if (m_Is_Lock_Click || m_Is_Panel_Moving || !House_Controller::Instance) return;
    SoundManager::Instance->PlaySound("List_Char_Open");
    Set_Show_Tab_Group_Character(true);
    House_Controller::Instance->Move_Up_Room();
    Global_Canvas::Instance->Screen<UI_Drag_Drop_Character>("UI_Drag_Drop_Character").Open_UI();
}

void UI_Game_Play_In_Room::_Btn_Close_Character_On_Click()
{
    if (m_Is_Lock_Click || std::exchange(m_Is_Panel_Moving, true)) return;
    Play_Click_Sound();
    if (House_Controller::Instance) House_Controller::Instance->Move_Down_Down();
    Global_Canvas::Instance->Screen<UI_Drag_Drop_Character>("UI_Drag_Drop_Character").Play_Anim_Hide([this] {
        m_Is_Panel_Moving = false;
        Set_Show_Tab_Group_Character(false);
    });
}

/// The room is being left.
void UI_Game_Play_In_Room::Disable()
{
    if (!Global_Canvas::Instance) return;
    if (auto& panel = Global_Canvas::Instance->m_UI_Drag_Drop_Character; panel && panel->Is_Open()) panel->Close_UI();
}
