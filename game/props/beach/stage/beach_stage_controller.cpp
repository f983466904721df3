#include "game/props/beach/stage/beach_stage_controller.h"

#include "engine/rig/clip_player.h"
#include "game/core/root_global.h"
#include "game/objects/objects_in_room.h"
#include "game/props/beach/stage/stage_lights.h"
#include "game/props/shared/music/performers.h"
#include "game/props/shared/small/number_display.h"

REGISTER_COMPONENT(Beach_Stage_Controller)
REGISTER_COMPONENT(Beach_Stage_Buttons)
REGISTER_COMPONENT(Screen_Controller)

static constexpr int Light_Shows = 4, Pictures = 5, Loudest = 10;

static Base_Object* Find(const std::optional<Kind>& kind) { return kind ? Objects_In_Room::Find_Kind(*kind) : nullptr; }
static int Step(int value, bool is_next, int count) { return (value + (is_next ? 1 : count - 1)) % std::max(count, 1); }

void Beach_Stage_Controller::First_Frame()
{
    RootGlobal::Instance->m_Live_Data_Load_Done.Listen(*this, [this](bool) { On_Data_Load_Done(); });
}

void Beach_Stage_Controller::Disable()
{
    m_AudioSource.Stop();
    m_Other_Music.Set(false);
    m_Tween_Loop_Check_Dance.Kill();
}

void Beach_Stage_Controller::On_Data_Load_Done()
{
    Show_Light();
    Show_Screen();
    Play_Song();
    // People come, go and rest from a wave in between.
    constexpr float beat = 1.5f;
    m_Tween_Loop_Check_Dance = Call_Every(*this, beat, [] { Performers::All_Perform(); });
}

/// Each under a variant of its own.
void Beach_Stage_Controller::Each_Remembered(Thing_Memory& memory)
{
    Model_Key_Object key{Get_Base_Object().Get_Curr_Type_Object(), 0, 0};
    auto keep = [&](int& setting, int count) {
        memory.Data_Float(key, setting);
        setting = std::clamp(setting, 0, std::max(count - 1, 0));
        ++key.m_Type_Sub_Object;
    };
    keep(m_Light_Mode, Light_Shows);
    keep(m_Screen_Mode, Pictures);
    keep(m_Music_Mode, int(m_Sound_Names.size()));
    keep(m_Volume, Loudest + 1);
}

// ---- the console ----

void Beach_Stage_Controller::Change_Light_Mode(bool is_next)
{
    m_Light_Mode = Step(m_Light_Mode, is_next, Light_Shows);
    Show_Light();
    Remember();
}

void Beach_Stage_Controller::Change_Display_Image(bool is_next)
{
    m_Screen_Mode = Step(m_Screen_Mode, is_next, Pictures);
    Show_Screen();
    Remember();
}

void Beach_Stage_Controller::Change_Sound_Mode_Next_Prev(bool is_next)
{
    m_Music_Mode = Step(m_Music_Mode, is_next, int(m_Sound_Names.size()));
    Play_Song();
    Remember();
}

void Beach_Stage_Controller::Change_Volumn_Music_Up_Down(bool is_up)
{
    m_Volume = std::clamp(m_Volume + (is_up ? 1 : -1), 0, Loudest);
    Set_Volume();
    Remember();
}

void Beach_Stage_Buttons::On_Item_Click()
{
    auto* stage = Beach_Stage_Controller::Instance.Get();
    if (!stage) return;
    switch (m_Setting) {
    case Stage_Setting::Light: return stage->Change_Light_Mode(m_Is_Next);
    case Stage_Setting::Song: return stage->Change_Sound_Mode_Next_Prev(m_Is_Next);
    case Stage_Setting::Picture: return stage->Change_Display_Image(m_Is_Next);
    case Stage_Setting::Volume: return stage->Change_Volumn_Music_Up_Down(m_Is_Next);
    }
}

// ---- the show ----

void Beach_Stage_Controller::Show_Light()
{
    Base_Object* object = Find(m_Stage_Lights);
    if (auto* lights = object ? object->Get_Component<Stage_Lights>() : nullptr)
        lights->Play(Stage_Lights::Show(m_Light_Mode), m_Light_Focus_Pos.Position(), m_Light_Colors);
}

void Beach_Stage_Controller::Show_Screen()
{
    Base_Object *screen = Find(m_Screen), *button = Find(m_Machine_Display_Image);
    if (auto* picture = screen ? screen->Get_Component<Screen_Controller>() : nullptr) picture->Change_Image(m_Screen_Mode);
    if (button) button->Show_Status(Status_Object(m_Screen_Mode));
}

void Screen_Controller::Change_Image(int screen_mode)
{
    Get_Base_Object().Show_Status(Status_Object(screen_mode));
    if (m_DJ_Anim) m_DJ_Anim->Set_Active(screen_mode == m_DJ_Anim_Index);
}

void Beach_Stage_Controller::Play_Song()
{
    if (!m_Sound_Names.empty()) m_AudioSource.Play(m_Sound_Names[size_t(m_Music_Mode)], true);
    if (Base_Object* object = Find(m_Machine_Music_Image)) object->Show_Status(Status_Object(m_Music_Mode));
    Set_Volume();
}

void Beach_Stage_Controller::Set_Volume()
{
    m_AudioSource.Set_Volume(float(m_Volume) / Loudest);
    m_Other_Music.Set(m_Volume > 0);
    for (Base_Object* speaker : m_Speakers ? Objects_In_Room::Find_All(*m_Speakers) : std::vector<Base_Object*>()) {
        if (auto* number = speaker->Get_Component<Number_Display>()) number->Show(m_Volume);
        if (auto* rig = speaker->Get_Component<Clip_Player>()) rig->Play(m_Volume > 0 ? "music" : "idle", true);
    }
    Performers::All_Perform();
}
