#pragma once
#include "game/objects/taps/base_click.h"

/// A button of a machine: each tap lets one more thing fall out.
class Spawn_Object_Controller : public Base_Click
{
public:
    std::optional<Kind> m_Key_Spawner;
    Mark m_Position_Move_Object;         ///< where it appears
    bool m_Has_Target_Drop_Move = false; ///< it falls into m_Target_Drop_Move; else to what is below
    Ref<Base_Object> m_Target_Drop_Move;
    Mark m_Pos_Target_Drop;              ///< where it lands; else straight below
    std::string m_Sound_Name = "Vending_Machine_Buy";
    float m_Spread = 0;                  ///< that much to the left or right, so that several don't cover each other

    CONTENT_FIELDS(Base_Click, m_Key_Spawner, m_Position_Move_Object, m_Has_Target_Drop_Move, m_Target_Drop_Move, m_Pos_Target_Drop,
                   m_Sound_Name, m_Spread)

    void On_Item_Click() override;
    void On_Ready_Update_UI(bool) override {} ///< a button has no state
};

/// A case for toilet paper: a tap pulls off a sheet, as long as there is a roll in it.
class Toilet_Paper_Box : public Spawn_Object_Controller
{
public:
    void On_Item_Click() override;
    void Contents_Changed() override; ///< without a roll no sheet hangs out of it
};
