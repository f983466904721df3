#include "game/objects/taps/light_on_click.h"

REGISTER_COMPONENT(Light_OnClick)
REGISTER_COMPONENT(Flash_Light_OnClick)
REGISTER_COMPONENT(Light_Auto_On)

void Light_OnClick::On_Ready_Update_UI(bool is_from_click)
{
    Base_Multi_State_On_Click::On_Ready_Update_UI(is_from_click);
    Set_Active_Light(Get_Status() != Status_Object::Off);
    if (auto* rig = Get_Component<Clip_Player>()) Update_State_Anim(*rig, is_from_click);
}

void Light_OnClick::Update_State_Anim(Clip_Player& rig, bool is_from_click)
{
    if (m_Is_Lock_Change_State_Click) rig.Play(Get_Is_On() ? "touch" : "idle", true);
    else if (is_from_click) rig.Play("touch", false).on_complete = [&rig] { rig.Play("idle", true); };
}

void Light_OnClick::Set_Active_Light(bool is_on)
{
    for (auto& light : m_Obj_Light)
        if (light) light->Set_Active(is_on);
    for (auto& light : m_Obj_Light_Off)
        if (light) light->Set_Active(!is_on);
}

// ---- lights that take turns ----

void Flash_Light_OnClick::On_Ready_Update_UI(bool is_from_click)
{
    Light_OnClick::On_Ready_Update_UI(is_from_click);
    m_Tween_Loop_Flash.Kill();
    if (Get_Status() == Status_Object::Off) return Update_UI_State(-1);
    Update_UI_State(m_Curr_State = 0);
    m_Tween_Loop_Flash = Call_Every(*this, 2, [this] { Update_UI_State(++m_Curr_State); }, Follows::Real_Time);
}

/// -1 shows none.
void Flash_Light_OnClick::Update_UI_State(int shown)
{
    int count = int(m_All_State_Light.size());
    for (int i = 0; i < count; ++i)
        if (auto& light = m_All_State_Light[size_t(i)]) light->Set_Active(shown >= 0 && i == shown % count);
}

void Light_Auto_On::Contents_Changed()
{
    if (m_Obj_Light) m_Obj_Light->Set_Active(Get_Base_Object().Get_Child_Count() > 0);
}
