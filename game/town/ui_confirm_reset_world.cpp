#include "game/town/ui_confirm_reset_world.h"

#include "game/screens/language.h"
#include "game/sound/sound_manager.h"
#include "game/town/world_reset.h"

REGISTER_COMPONENT(UI_Confirm_Reset_World)

void UI_Confirm_Reset_World::OnReadyOpenUI()
{
    Show_Progress(false);
    UI_Board::OnReadyOpenUI();
}

void UI_Confirm_Reset_World::Show_Progress(bool is_under_way)
{
    m_Obj_Btn_Yes->Set_Active(!is_under_way);
    m_Obj_Progress->Set_Active(is_under_way);
}

void UI_Confirm_Reset_World::Set_Progress(float part)
{
    m_Progress->Set_Progress(part);
    m_Txt_Ressting->Set_Text(Word_With_Percent("resetting", part));
}

void UI_Confirm_Reset_World::_Btn_Confirm_Deleted()
{
    constexpr float from = 0.05f, nearly = 0.98f, begins_after = 0.125f, takes = 1.2f;
    if (m_Is_Lock_Click) return;
    m_Is_Lock_Click = true;
    Play_Click_Sound();
    Show_Progress(true);
    Set_Progress(from);
    // It is done in one go, so that no half of it is ever stored; the bar takes its time so that it can be seen.
    Call_Later(*this, begins_after, [this] {
        Reset_World();
        Tween_Value(*this, from, nearly, takes, [this](float part) { Set_Progress(part); }, {.ease = Ease::Linear, .on_complete = [this] {
            Set_Progress(1);
            Leave();
        }});
    });
}
