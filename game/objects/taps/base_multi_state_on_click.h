#pragma once
#include "game/objects/taps/base_click.h"

/// Each tap leads to the next of the states that are drawn, with a sound and with nodes that belong to On or Off.
class Base_Multi_State_On_Click : public Base_Click
{
public:
    Base_Multi_State_On_Click() { m_Is_Allow_Click_In_Mode_Build = true; }
    std::string m_Sound_On, m_Sound_Off;        ///< of a tap that leads to any state but Off, and to Off
    std::vector<Ref<Node>> m_Obj_State_On, m_Obj_State_Off; ///< shown in every state but Off, and only in Off
    bool m_Is_Update_State_Door = false;        ///< others stand on it only while it is Off: shut, folded up

    CONTENT_FIELDS(Base_Click, m_Sound_On, m_Sound_Off, m_Obj_State_On, m_Obj_State_Off, m_Is_Update_State_Door)

    void On_Ready_Update_UI(bool is_from_click) override;
    void Step(int by); ///< that many states on, or back, also past the last
    int Get_State_Count() const;
    void Play_Anim_By_Mission() override ///< unless it shows it already
    {
        if (Get_Status() == Status_Object::Off) On_Item_Click();
    }

protected:
    Status_Object Next_Status() const override;

private:
    Status_Object Get_Status_After(int steps) const;
};
