#include "game/screens/ui_board.h"

#include "game/ads/ads_controller.h"
#include "game/sound/sound_manager.h"

void UI_Board::Open_UI(std::function<void()> on_close)
{
    m_Action_Close = std::move(on_close);
    Open_UI();
}

void UI_Board::OnReadyOpenUI()
{
    m_Is_Lock_Click = true;
    m_BG_Fade->Set_Alpha(0);
    m_Layout_Delete->Set_Position(m_Pos_Start_Anim_Layout.Position());
    Slide(m_Pos_End_Anim_Layout, 1, [this] { m_Is_Lock_Click = false; });
    Ads_Controller::Show_Banner();
}

void UI_Board::Slide(const Mark& to, float alpha, std::function<void()> then)
{
    m_Tween_Fade = Tween_Value(*this, 1 - alpha, alpha, m_Time_Anim, [this](float a) { m_BG_Fade->Set_Alpha(a); },
                               {.ease = Ease::Linear, .on_complete = std::move(then)});
    Vec2 local = m_Layout_Delete->Parent()->To_Local(to.Position());
    m_Tween_Board = Move_Local(*m_Layout_Delete, local, m_Time_Anim, {.ease = Ease::In_Out_Back});
}

void UI_Board::_Btn_Close_OnClick()
{
    if (m_Is_Lock_Click) return;
    Play_Click_Sound();
    Leave();
}

void UI_Board::Leave()
{
    m_Is_Lock_Click = true;
    Slide(m_Pos_Start_Anim_Layout, 0, [this] {
        Ads_Controller::Hide_Banner();
        Close_UI();
        if (auto then = std::exchange(m_Action_Close, {})) then(); // it may open this board again
    });
}
