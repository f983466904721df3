#include "game/dressing/ui_confirm_delete.h"

#include "game/analytics/events.h"
#include "game/screens/global_canvas.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(UI_Confirm_Delete)
REGISTER_SCREEN(UI_Confirm_Delete, "confirm_delete", 90)

void UI_Confirm_Delete::Open_UI(std::function<void()> delete_them, std::function<void()> on_close)
{
    m_Delete = std::move(delete_them);
    Open_UI(std::move(on_close));
}

void UI_Confirm_Delete::_Btn_Confirm_Deleted()
{
    if (m_Is_Lock_Click) return;
    Play_Click_Sound();
    Leave();
    if (auto delete_them = std::exchange(m_Delete, {})) delete_them();
    Log(Event::Person_Deleted);
}
