#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/screens/animated_button.h"
#include "game/screens/base_ui.h"

/// Two pictures to choose from: the house without anything in it, or furnished.
class UI_Reset_Or_Use : public Base_UI
{
public:
    Ref<Sprite> m_Bg_UI;
    std::vector<Ref<AnimatedButton>> m_All_Btn_Hide;

    void OnReadyOpenUI() override;
    void _Btn_Close_UI_On_Click();
    void _Btn_Reset_On_Click();
    void _Btn_Use_On_Click();

    CONTENT_FIELDS(Base_UI, m_Bg_UI, m_All_Btn_Hide)
    CONTENT_OPERATIONS(UI_Reset_Or_Use, Base_UI, _Btn_Close_UI_On_Click, _Btn_Reset_On_Click, _Btn_Use_On_Click)

private:
    bool Lock(); ///< false while it comes or goes
    void Fade(float from, float to, std::function<void()> then);

    bool m_Is_Lock_Click = true;
    Tween m_Tween_Fade;
};
