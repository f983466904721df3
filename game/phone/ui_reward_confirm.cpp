#include "game/phone/ui_reward_confirm.h"

#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(UI_Reward_Confirm)

void UI_Reward_Confirm::Open_UI(const std::string& reward, Vec2 from)
{
    m_Reward = reward;
    m_Pos_Start = from;
    Open_UI();
}

void UI_Reward_Confirm::Fade(float from, float to, std::function<void()> then)
{
    Tween_Value(*this, from, to, m_Time_Anim, [this](float alpha) { m_BG_Fade->Set_Alpha(alpha); },
                {.ease = Ease::Linear, .on_complete = std::move(then)});
}

void UI_Reward_Confirm::OnReadyOpenUI()
{
    m_Is_Lock_Click = true;
    Fade(0, 1, [this] { m_Is_Lock_Click = false; });
    m_Layout_Confirm->Set_Local_Scale(1);
    m_Light_And_Text_Object->Set_Local_Scale(0);
    m_Tween_Picture.Kill();
    for (auto& picture : m_Reward_Confirm_Sprites) {
        picture->Set_Active(picture->m_Name == m_Reward);
        if (picture->m_Name != m_Reward) continue;
        Node& present = *picture;
        present.Set_Position(m_Pos_Start);
        present.Set_Local_Scale(0.3f);
        m_Tween_Picture = Scale_To(present, {1, 1}, m_Time_Anim, {.on_complete = [this, &present] {
            m_Tween_Picture = Scale_To(present, {1.1f, 1.1f}, 0.3f, {.ease = Ease::Out_Quad, .loops = 2, .loop = Loop::Back_And_Forth});
        }});
        Move_Local(present, present.Parent()->To_Local(m_Pos_End_Anim_Layout.Position()), m_Time_Anim,
                   {.ease = Ease::In_Out_Back,
                    .on_complete = [this] { Scale_To(*m_Light_And_Text_Object, {1, 1}, m_Time_Anim, {.ease = Ease::In_Out_Back}); }});
    }
}

void UI_Reward_Confirm::_Btn_Close_OnClick()
{
    if (m_Is_Lock_Click) return;
    m_Is_Lock_Click = true;
    Play_Click_Sound();
    Scale_To(*m_Layout_Confirm, {0, 0}, m_Time_Anim,
             {.ease = Ease::In_Back, .on_complete = [this] { Fade(1, 0, [this] { Close_UI(); }); }});
}
