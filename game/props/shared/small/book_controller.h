#pragma once
#include "game/objects/taps/base_multi_state_on_click.h"

/// A book: a tap opens and shuts it, unless something lies on it.
class Book_Controller : public Base_Multi_State_On_Click
{
public:
    Book_Controller()
    {
        m_Sound_On = "Book_Open";
        m_Sound_Off = "Book_Close";
    }
    void On_Item_Click() override;
};
