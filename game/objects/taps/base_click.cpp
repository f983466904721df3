#include "game/objects/taps/base_click.h"

#include "engine/rig/clip_player.h"
#include "game/core/root_global.h"
#include "game/saved/data_manager.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Base_Click)

void Refuse(Base_Object& object)
{
    Play_Click_Sound();
    Shake(object.Get_Node(), {0.04f, 0}, 0.3f, 12);
}

void Base_Click::Set_Data(const Model_Key_Object& key)
{
    m_Status_Object = Get_First_Status();
    if (Data_Manager::Instance && !m_Is_Skip_Save_Data) m_Status_Object = Data_Manager::Instance->Get_Status_Object(key, m_Status_Object);
    m_Is_Set_Data = true;
    if (Has_Started()) On_Ready_Update_UI(false);
}

void Base_Click::First_Frame()
{
    if (m_Is_Set_Data) On_Ready_Update_UI(false);
}

void Base_Click::On_Ready_Update_UI(bool /*is_from_click*/) { Get_Base_Object().Show_Status(m_Status_Object); }

void Base_Click::On_Item_Click()
{
    bool is_building = RootGlobal::Instance && RootGlobal::Instance->m_Live_Data_In_Custom_House.Get();
    if (!m_Is_Set_Data || m_Is_Lock_Clicks || (is_building && !m_Is_Allow_Click_In_Mode_Build)) return;
    if (Get_Base_Object().m_Is_Lock_Drag) return Update_Status_Lock_Click();
    Force_Item_Click();
    Call_All(m_OnClick);
}

void Base_Click::Force_Item_Click()
{
    Update_Status_Lock_Click();
    m_Status_Object = Next_Status();
    On_Ready_Update_UI(true);
    if (!m_Is_Skip_Save_Data) Save_Data_Status();
    Notify_Status_Object_Connect();
}

Status_Object Base_Click::Next_Status() const
{
    if (m_Status_Object == Status_Object::On) return Status_Object::Off;
    return m_Status_Object == Status_Object::Off ? Status_Object::On : m_Status_Object;
}

void Base_Click::Press(const std::string& sound)
{
    Update_Status_Lock_Click();
    if (auto* rig = Get_Component<Clip_Player>()) rig->Play("touch", false);
    Play_Sound(sound);
}

void Base_Click::Set_Skip_Click(float seconds)
{
    m_Is_Lock_Clicks = true;
    m_Tween_Lock_Click = Call_Later(*this, seconds, [this] { m_Is_Lock_Clicks = false; }, Follows::Real_Time);
}

void Base_Click::Save_Data_Status()
{
    if (Data_Manager::Instance)
        Data_Manager::Instance->Set_Status_Object(Get_Base_Object().Get_Key(), m_Status_Object, Data_Manager::Remember::Yes);
}

void Base_Click::Set_Status_Object(Status_Object status, bool is_stored)
{
    m_Status_Object = status;
    if (Has_Started()) On_Ready_Update_UI(true);
    if (is_stored) Save_Data_Status();
}

void Base_Click::Notify_Status_Object_Connect()
{
    for (auto& other : m_All_Object_Connects)
        if (auto* click = other ? other->Get_Component<Base_Click>() : nullptr) click->Set_Status_Object(m_Status_Object);
}

Particles* Base_Click::Start_Effect(bool is_from_click)
{
    Stop_Effect();
    if (m_Effect.empty()) return nullptr;
    m_Shown_Effect = Show_Effect(m_Effect, m_Pos_Effect ? m_Pos_Effect.Position() : Get_Base_Object().Get_Pos_Cent(), 1, &Get_Node());
    if (!is_from_click && !m_Shown_Effect->Is_Looping()) m_Shown_Effect->Get_Node().Destroy();
    return m_Shown_Effect.Get();
}

void Base_Click::Stop_Effect()
{
    if (m_Shown_Effect) m_Shown_Effect->Stop();
}
