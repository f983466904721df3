#include "game/in_room/ui_game_play_in_room.h"

#include "game/analytics/events.h"
#include "game/building/build_house_manager.h"
#include "game/characters/people_in_room.h"
#include "game/core/my_utils.h"
#include "game/core/place_types.h"
#include "game/core/places.h"
#include "game/core/root_global.h"
#include "game/flow/scenes.h"
#include "game/flow/travel.h"
#include "game/in_room/emotions/ui_emotion.h"
#include "game/in_room/first_drag.h"
#include "game/in_room/people/ui_drag_drop_character.h"
#include "game/phone/ui_phone.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_global_manager.h"
#include "game/screens/animated_button.h"
#include "game/screens/button_flick_anim.h"
#include "game/screens/global_canvas.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(UI_Game_Play_In_Room)

void UI_Game_Play_In_Room::Open_UI(Type_Scene scene)
{
    m_Type_Scene = scene;
    Open_UI();
}

void UI_Game_Play_In_Room::OnReadyOpenUI()
{
    m_Is_Lock_Click = m_Is_Panel_Moving = false;
    for (auto& button : std::exchange(m_Hidden_Buttons, {})) button->Get_Node().Set_Active(true);
    Set_Show_Tab_Group_Character(false);
    m_Obj_Btn_Build->Set_Active(My_Utils::Check_Is_House_Build(My_Utils::Convert_Type_Scene_To_Type_House(m_Type_Scene)));
    const bool is_empty = Build_House_Manager::Instance && Build_House_Manager::Instance->Get_All_Info_Build_Object().empty();
    m_Look_Here->Get_Component<ButtonFlickAnim>()->Set_Enabled(is_empty);
    Global_Canvas::Instance->m_UI_Phone->Add_Notify_Image(*m_Notify_Image);
    Global_Canvas::Instance->m_UI_Phone->Init();
    Teach_To_Drag();
}

void UI_Game_Play_In_Room::_Btn_Back_On_Click()
{
    if (m_Is_Lock_Click) return;
    Play_Click_Sound();
    const Place* place = Find_Place(m_Type_Scene);
    if (place) {
        m_Is_Lock_Click = true;
        Log(Event::Back_To_Town);
        Change_Scene_From_House_To_Home({});
    }
    if (place && place->left) Log(place->left);
    Data_Global_Manager::Instance->Save_Data_Load_House();
}

// ---- the people's panel ----

void UI_Game_Play_In_Room::Set_Show_Tab_Group_Character(bool is_open)
{
    m_Obj_Btn_Character->Set_Active(!is_open);
    m_Btn_Close_Group_Character->Set_Active(is_open);
    m_Obj_Btn_Emotion_2->Set_Active(!is_open); // people stand there
    m_Obj_Btn_Phone->Set_Active(!is_open);
    m_Obj_Btn_Go_To_Room_Make_Up->Set_Active(is_open && Find_Scene(Type_Scene::Character));
    if (auto* feelings = Get_Node().Get_In_Children<UI_Emotion>(); feelings && is_open) feelings->Close_Anim_UI_Emotion();
}

void UI_Game_Play_In_Room::_Btn_Character_On_Click()
{
    if (m_Is_Lock_Click || m_Is_Panel_Moving || !House_Controller::Instance) return;
    Play_Sound("List_Char_Open");
    Set_Show_Tab_Group_Character(true);
    House_Controller::Instance->Move_Up_Room();
    Global_Canvas::Instance->Screen<UI_Drag_Drop_Character>().Open_UI();
}

void UI_Game_Play_In_Room::_Btn_Close_Character_On_Click()
{
    if (m_Is_Lock_Click || std::exchange(m_Is_Panel_Moving, true)) return;
    Play_Click_Sound();
    if (House_Controller::Instance) House_Controller::Instance->Move_Down_Down();
    Global_Canvas::Instance->Screen<UI_Drag_Drop_Character>().Play_Anim_Hide([this] {
        m_Is_Panel_Moving = false;
        Set_Show_Tab_Group_Character(false);
    });
}

// ---- furnishing ----

/// People wait out of the way, and the editor takes this screen's place.
void UI_Game_Play_In_Room::_Btn_Build_Room_OnClick()
{
    constexpr float to_shrink = 0.15f, until_it_opens = 0.25f;
    if (m_Is_Lock_Click || m_Is_Panel_Moving) return;
    auto& panel = Global_Canvas::Instance->m_UI_Drag_Drop_Character;
    if (panel && panel->Is_Open()) _Btn_Close_Character_On_Click();
    else Play_Click_Sound();
    m_Is_Lock_Click = true;
    for (auto& button : m_All_Buttons)
        if (button->Get_Node().Is_Active_Self()) {
            button->Play_Anim_Hide(to_shrink);
            m_Hidden_Buttons.push_back(button);
        }
    People_In_Room::Instance->Hide_All_Character_In_Build_House();
    RootGlobal::Instance->m_Live_Data_In_Custom_House.Set(true);
    Log(Event::Decorate);
    Call_Later(*this, until_it_opens, [this] {
        Close_UI();
        Global_Canvas::Instance->Screen("UI_Build_Room").Open_UI();
    }, Follows::Real_Time);
}

/// To where people are made and dressed.
void UI_Game_Play_In_Room::_Btn_Goto_Room_Makeup()
{
    if (m_Is_Panel_Moving || std::exchange(m_Is_Lock_Click, true)) return;
    Play_Click_Sound();
    Log(Event::Dress_Room);
    Travel(Type_Scene::Character,
           {.action = Type_Action_Change_Scene::House_To_Character, .on_refused = [this] { m_Is_Lock_Click = false; }});
}

/// The room is being left.
void UI_Game_Play_In_Room::Disable()
{
    if (!Global_Canvas::Instance) return;
    if (auto& panel = Global_Canvas::Instance->m_UI_Drag_Drop_Character; panel && panel->Is_Open()) panel->Close_UI();
}
