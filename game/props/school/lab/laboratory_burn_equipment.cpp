#include "game/props/school/lab/laboratory_burn_equipment.h"

#include "game/props/school/lab/laboratory_flask.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Laboratory_Burn_Equipment)

void Laboratory_Burn_Equipment::On_Ready_Update_UI(bool is_from_click)
{
    bool is_lit = Get_Status() == Status_Object::On;
    auto& rig = *Get_Component<Clip_Player>();
    const std::string start = is_lit ? "on_start" : "off_start", after = is_lit ? "on" : "off";
    if (!is_from_click) return void(rig.Play(after, is_lit));
    rig.Play(start, false).on_complete = [&rig, after, is_lit] { rig.Play(after, is_lit); };
    Play_Sound(is_lit ? m_Sound_On : m_Sound_Off);
    if (is_lit) m_AudioSource.Play(m_Sound_Loop, true);
    else m_AudioSource.Stop();
    Check_Fire_Anim();
}

void Laboratory_Burn_Equipment::Contents_Changed()
{
    bool had_flask = std::exchange(m_Has_Flask, Get_Base_Object().Is_Has_Child());
    if (had_flask && !m_Has_Flask && Get_Status() == Status_Object::On) Set_Status_Object(Status_Object::Off, false);
    Check_Fire_Anim();
}

void Laboratory_Burn_Equipment::Check_Fire_Anim()
{
    if (Get_Status() != Status_Object::On) return;
    for (Base_Object* object : Get_Base_Object().Get_Children())
        if (auto* flask = object->Get_Component<Round_Bottom_Flask>()) flask->Play_Anim();
}
