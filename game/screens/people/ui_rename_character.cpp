#include "game/screens/people/ui_rename_character.h"

#include "game/flow/sound_manager.h"
#include "game/saved/data_saved_object.h"
#include "game/screens/global_canvas.h"
#include "game/screens/people/offered_people.h"

REGISTER_COMPONENT(UI_Rename_Character)
REGISTER_SCREEN(UI_Rename_Character, "rename", 90)

void UI_Rename_Character::Create()
{
    constexpr int in_front = 1000;
    Node& node = Node::New("name", m_Pos_Target_Name_Tag_Move.node.Get());
    node.Set_Position(m_Pos_Target_Name_Tag_Move.Position() - Vec2{0, 0.14f}); // the line that its letters stand on
    auto& text = node.Add<World_Text>();
    Text_Look look;
    look.size = 0.5f;
    look.width = 3.2f;
    look.fill = {0x70 / 255.f, 0x48 / 255.f, 0x3F / 255.f, 1};
    text.Set_Look(look);
    text.Set_Order(in_front);
    m_Input_Field = node.Add<Text_Field>();
    m_Input_Field->m_Most_Letters = Most_Letters;
    m_Input_Field->m_On_Change = [this] { m_Layout_Alert->Set_Active(false); };
    m_Input_Field->m_On_Done = [this] { _Btn_Confirm_OnClick(); };
}

void UI_Rename_Character::Open_UI(Type_Skin_Player slot, std::function<void()> on_close)
{
    m_Skin = slot;
    m_Action_Close = std::move(on_close);
    Open_UI();
}

void UI_Rename_Character::OnReadyOpenUI()
{
    m_Is_Lock_Click = true;
    m_Layout_Alert->Set_Active(false);
    m_Input_Field->Set_Text(Get_Name_Of_Person(Type_Character::User, m_Skin));
    Fade(0, 1, [this] {
        m_Is_Lock_Click = false;
        m_Input_Field->Select();
    });
}

void UI_Rename_Character::Fade(float from, float to, std::function<void()> then)
{
    m_Tween_Fade.Kill();
    m_Tween_Fade = Tween_Value(*this, from, to, m_Time_Anim, [this](float alpha) { m_BG_Fade->Set_Alpha(alpha); },
                               {.ease = Ease::Linear, .on_complete = std::move(then)});
}

void UI_Rename_Character::_Btn_Confirm_OnClick()
{
    if (m_Is_Lock_Click) return;
    Play_Click_Sound();
    if (m_Input_Field->Get_Text().empty()) return m_Layout_Alert->Set_Active(true);
    DataSaved_Object::Set_Name_Character(Type_Character::User, m_Skin, m_Input_Field->Get_Text());
    Leave();
}

void UI_Rename_Character::_Btn_Close_OnClick()
{
    if (m_Is_Lock_Click) return;
    Play_Click_Sound();
    Leave();
}

void UI_Rename_Character::Leave()
{
    m_Is_Lock_Click = true;
    m_Input_Field->Deselect();
    Fade(1, 0, [this] {
        Close_UI();
        if (auto then = std::exchange(m_Action_Close, {})) then();
    });
}
