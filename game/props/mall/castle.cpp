#include "game/props/mall/castle.h"

#include "game/core/root_global.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/objects/doors/base_object_door.h"
#include "game/saved/saved_world.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Castle_Manager)
REGISTER_COMPONENT(Castle_Part)
REGISTER_COMPONENT(Castle_Light)

void Castle_Light::On_Ready_Update_UI(bool is_from_click)
{
    Light_OnClick::On_Ready_Update_UI(is_from_click);
    if (m_Castle) m_Castle->Show_Light();
}

void Castle_Part::On_Item_Click()
{
    if (m_Castle && !m_Is_Lock_Clicks) m_Castle->On_Part_Click(*this);
}

void Castle_Manager::First_Frame()
{
    for (auto* part : {&cua_lau_dai, &rig_Khoa_Cua_Lau_Dai, &rem_Trong, &rem_Ngoai, &day_keo_rem}) (*part)->m_Castle = *this;
    m_Obj_Light_Castle->m_Castle = *this;
    RootGlobal::Instance->m_Live_Data_Load_Done.Listen(*this, [this](bool) { Show(); });
}

/// Nothing gets behind the gate while it is locked, least of all what would open it.
void Castle_Manager::Show()
{
    cua_lau_dai->Get_Node().Find("locked")->Set_Active(!m_Is_Unlocked);
    rig_Khoa_Cua_Lau_Dai->Get_Node().Set_Active(!m_Is_Unlocked);
    Set_Shelf_Open(*m_Room, *this, m_Is_Unlocked, true);
    Show_Light();
}

/// Its lamp is seen only while the curtains are up; whether it is lit is the player's affair.
void Castle_Manager::Show_Light()
{
    if (m_Obj_Light_Castle->Get_Is_On()) m_Obj_Light_Castle->Set_Active_Light(rem_Trong->Get_Status() == Status_Object::Off);
}

/// What lies in its hollow stays there.
void Castle_Manager::Slot_Changed()
{
    Base_Object* placed = nullptr;
    bool is_complete = true;
    auto slots = Get_Base_Object().Get_All_Obj_Sub();
    for (size_t i = 0; i < slots.size(); ++i) {
        auto keys = slots[i]->Get_Children();
        is_complete &= !keys.empty();
        if (!keys.empty() && keys[0]->m_Is_Allow_Drag_And_Drop) placed = keys[0];
        for (Base_Object* key : keys) key->m_Is_Allow_Drag_And_Drop = false;
        m_Glows.at(i)->Set_Active(!keys.empty());
    }
    bool was_there = !std::exchange(m_Is_Room_Ready, true);
    if (m_Is_Unlocked) return;
    if (placed && !was_there) {
        Play_Sound(m_Sound_Name_Place_Key);
        Show_Effect("Bling_Bling_Small", placed->Get_Pos_Cent());
        rig_Khoa_Cua_Lau_Dai->m_Rig->Play("close-idle", false);
    }
    if (is_complete) Action_Complete_Mission_Open_Door();
}

void Castle_Manager::Action_Complete_Mission_Open_Door()
{
    Saved_World::Together together;
    m_Is_Unlocked = 1;
    Remember();
    if (Coin_Spawner::Instance) Coin_Spawner::Instance->Collect_Coin_On_Finish_Action(cua_lau_dai->Get_Base_Object().Get_Pos_Cent());
    rig_Khoa_Cua_Lau_Dai->Set_Status_Object(Status_Object::On, false);
    m_Delay_Open_Gate = Call_Later(*this, rig_Khoa_Cua_Lau_Dai->m_Rig->Length_Of("open") + 0.1f, [this] { Open_Door(); },
                                   Follows::Real_Time);
}

void Castle_Manager::Open_Door()
{
    Show();
    cua_lau_dai->Set_Status_Object(Status_Object::On);
    Show_Effect("Phao_Giay", cua_lau_dai->Get_Base_Object().Get_Pos_Cent());
    m_Obj_Light_Castle->Set_Status_Object(Status_Object::On);
    if (rem_Trong->Get_Status() == Status_Object::On) On_Click_Rem();
}

/// The curtains hang while they are On.
void Castle_Manager::On_Click_Rem()
{
    bool is_up = rem_Trong->Get_Status() == Status_Object::On;
    for (auto* part : {&rem_Trong, &rem_Ngoai, &day_keo_rem}) (*part)->Set_Status_Object(is_up ? Status_Object::Off : Status_Object::On);
    Show_Light();
}

void Castle_Manager::On_Part_Click(Castle_Part& part)
{
    part.Set_Skip_Click(part.m_Time_Lock_Click);
    if (!m_Is_Unlocked) {
        rig_Khoa_Cua_Lau_Dai->m_Rig->Play("close-idle", false);
        Play_Sound("Glass_Clink");
    } else if (&part == cua_lau_dai.Get()) part.Force_Item_Click();
    else if (&part != rig_Khoa_Cua_Lau_Dai.Get()) On_Click_Rem();
}
