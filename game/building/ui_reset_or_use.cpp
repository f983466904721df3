#include "game/building/ui_reset_or_use.h"

#include "game/analytics/events.h"
#include "game/building/house_furnishing.h"
#include "game/screens/global_canvas.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(UI_Reset_Or_Use)
REGISTER_SCREEN(UI_Reset_Or_Use, "reset_or_use", 900) // in front of what found no place

static constexpr float Seconds_To_Fade = 0.35f, Dim = 0.9f;

void UI_Reset_Or_Use::Fade(float from, float to, std::function<void()> then)
{
    m_Tween_Fade = Tween_Value(*this, from, to, Seconds_To_Fade, [this](float alpha) { m_Bg_UI->Set_Alpha(alpha); },
                               {.on_complete = std::move(then)});
}

void UI_Reset_Or_Use::OnReadyOpenUI()
{
    m_Is_Lock_Click = true;
    Fade(0, Dim, [this] { m_Is_Lock_Click = false; });
    for (auto& button : m_All_Btn_Hide) button->Play_Anim_Show(Seconds_To_Fade);
}

bool UI_Reset_Or_Use::Lock()
{
    if (m_Is_Lock_Click) return false;
    Play_Click_Sound();
    return m_Is_Lock_Click = true;
}

void UI_Reset_Or_Use::_Btn_Close_UI_On_Click()
{
    if (!Lock()) return;
    Fade(Dim, 0, [this] { Close_UI(); });
    for (auto& button : m_All_Btn_Hide) button->Play_Anim_Hide(Seconds_To_Fade);
}

/// The editor closes with its house.
static void Furnish(Furnishing furnishing)
{
    Furnish_House(furnishing, [] {
        for (const char* screen : {"UI_Build_Room", "UI_Reset_Or_Use"}) Global_Canvas::Instance->Screen(screen).Close_UI();
    });
}

void UI_Reset_Or_Use::_Btn_Reset_On_Click()
{
    if (!Lock()) return;
    Furnish(Furnishing::Empty);
    Log(Event::House_Emptied);
}

void UI_Reset_Or_Use::_Btn_Use_On_Click()
{
    if (!Lock()) return;
    Furnish(Furnishing::Full);
    Log(Event::House_Furnished);
}
