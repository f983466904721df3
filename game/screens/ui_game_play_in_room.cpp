#include "game/screens/ui_game_play_in_room.h"

#include "game/ads/ads_controller.h"
#include "game/flow/scene_change.h"
#include "game/flow/sound_manager.h"
#include "game/saved/data_global_manager.h"
#include "game/screens/animated_button.h"
#include "game/screens/global_canvas.h"

REGISTER_COMPONENT(UI_Game_Play_In_Room)

void UI_Game_Play_In_Room::Open_UI(Type_Scene scene)
{
    m_Type_Scene = scene;
    Open_UI();
}

void UI_Game_Play_In_Room::OnReadyOpenUI()
{
    m_Is_Lock_Click = false;
    bool is_built = m_Type_Scene >= Type_Scene::Build_House_1 && m_Type_Scene <= Type_Scene::Build_House_5;
    m_Obj_Btn_Build->Set_Active(is_built);
}

void UI_Game_Play_In_Room::_Btn_Back_On_Click()
{
    if (m_Is_Lock_Click) return;
    SoundManager::Instance->PlaySound("Button_Click");
    if (Check_Scene_Has_Data(m_Type_Scene)) {
        m_Is_Lock_Click = true;
        Firebase_Event::Log_Event_With_String("Home_" + Firebase_Event::Get_Version() + "_Back");
        Global_Canvas::Instance->Change_Scene_From_House_To_Home({});
    }
    Data_Global_Manager::Instance->Save_Data_Load_House();
}
