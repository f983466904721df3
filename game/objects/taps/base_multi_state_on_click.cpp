#include "game/objects/taps/base_multi_state_on_click.h"

#include "engine/base/wrap.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Base_Multi_State_On_Click)

static void Set_All_Active(const std::vector<Ref<Node>>& nodes, bool active)
{
    for (auto& node : nodes)
        if (node) node->Set_Active(active);
}

int Base_Multi_State_On_Click::Get_State_Count() const { return std::max(2, int(Get_Base_Object().m_Pictures_By_Status.size())); }

Status_Object Base_Multi_State_On_Click::Get_Status_After(int steps) const
{
    return Status_Object(Wrap(int(Get_Status()) + steps, Get_State_Count()));
}

/// A button goes on from what it works, which may have changed since.
Status_Object Base_Multi_State_On_Click::Next_Status() const
{
    for (auto& other : m_All_Object_Connects)
        if (auto* shown = other ? other->Get_Component<Base_Multi_State_On_Click>() : nullptr) return shown->Get_Status_After(1);
    return Get_Status_After(1);
}

void Base_Multi_State_On_Click::Step(int by) { Set_Status_Object(Get_Status_After(by)); }

void Base_Multi_State_On_Click::On_Ready_Update_UI(bool is_from_click)
{
    bool is_off = Get_Status() == Status_Object::Off;
    Base_Click::On_Ready_Update_UI(is_from_click);
    Set_All_Active(m_Obj_State_On, !is_off);
    Set_All_Active(m_Obj_State_Off, is_off);
    if (m_Is_Update_State_Door) Get_Base_Object().Set_Shut_By(*this, !is_off);

    if (is_off) Stop_Effect();
    else Start_Effect(is_from_click);

    const std::string& sound = is_off ? m_Sound_Off : m_Sound_On;
    if (is_from_click) Play_Sound(sound);
}
