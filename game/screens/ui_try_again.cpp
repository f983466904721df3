#include "game/screens/ui_try_again.h"

#include "game/screens/global_canvas.h"

REGISTER_COMPONENT(UI_Try_Again)
REGISTER_SCREEN(UI_Try_Again, "try_again", Screen_Order::Message)

void UI_Try_Again::Ask(std::function<void()> again)
{
    m_Is_Wanted = false;
    Open_UI([this, again = std::move(again)] {
        if (m_Is_Wanted) again();
    });
}

void UI_Try_Again::_Btn_Again_OnClick()
{
    if (m_Is_Lock_Click) return;
    m_Is_Wanted = true;
    _Btn_Close_OnClick();
}
