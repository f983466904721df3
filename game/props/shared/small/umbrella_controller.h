#pragma once
#include "game/objects/taps/base_multi_state_on_click.h"

/// Opens and shuts, except in holders that have no room for that.
class Umbrella_Controller : public Base_Multi_State_On_Click
{
public:
    Umbrella_Controller()
    {
        m_Status_Object_Default = Status_Object::Off;
        m_Sound_On = "Umbrella_Open";
        m_Sound_Off = "Umbrella_Close";
    }
    std::vector<Kind> m_List_Lock_State_Child_Open; ///< those holders

    CONTENT_FIELDS(Base_Multi_State_On_Click, m_List_Lock_State_Child_Open)

    void On_Item_Click() override;
    void On_Ready_Update_UI(bool is_from_click) override;
};
