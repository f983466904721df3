#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/screens/base_ui.h"

/// A board that drops in from above over a darkened screen. Its buttons answer once it hangs still.
class UI_Board : public Base_UI
{
public:
    float m_Time_Anim = 0.5f;
    Ref<Sprite> m_BG_Fade; ///< drawn as dark as it shall become
    Mark m_Pos_Start_Anim_Layout, m_Pos_End_Anim_Layout;
    Ref<Node> m_Layout_Delete; ///< the board

    using Base_UI::Open_UI;
    void Open_UI(std::function<void()> on_close);
    bool Get_Takes_Taps() const override { return Base_UI::Get_Takes_Taps() && !m_Is_Lock_Click; }
    void OnReadyOpenUI() override;
    void _Btn_Close_OnClick() override;

    CONTENT_FIELDS(Base_UI, m_Time_Anim, m_BG_Fade, m_Pos_Start_Anim_Layout, m_Pos_End_Anim_Layout, m_Layout_Delete)

protected:
    /// Back up; then whoever opened it is told.
    void Leave();
    bool m_Is_Lock_Click = false; ///< while the board moves, and as long as it is busy

private:
    void Slide(const Mark& to, float alpha, std::function<void()> then);

    std::function<void()> m_Action_Close;
    Tween m_Tween_Board, m_Tween_Fade;
};
