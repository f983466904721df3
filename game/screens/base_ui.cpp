#include "game/screens/base_ui.h"

#include "game/screens/global_canvas.h"
#include "game/sound/sound_manager.h"

void Base_UI::Open_UI()
{
    m_Is_Ready = false;
    Get_Node().Set_Active(true);
    if (Has_Started()) Run_Ready_Hook();
}

void Base_UI::Run_Ready_Hook()
{
    if (std::exchange(m_Is_Ready, true)) return;
    OnReadyOpenUI();
}

void Base_UI::Tell_New_View()
{
    std::vector<Base_UI*> all;
    for (Node* root : {&Node::Persistent_Root(), &Node::Scene_Root()}) root->Collect(all);
    for (Base_UI* screen : all)
        if (screen->Is_Active() && screen->Has_Started()) screen->On_New_View();
}

void Base_UI::First_Frame() { Run_Ready_Hook(); }

bool Base_UI::Get_Takes_Taps() const { return Is_Open() && !(Global_Canvas::Instance && Global_Canvas::Instance->m_Journey); }

void Base_UI::Close_UI()
{
    Perpare_Before_Close_UI();
    Get_Node().Set_Active(false);
}

void Base_UI::_Btn_Close_OnClick()
{
    Play_Click_Sound();
    Close_UI();
}
