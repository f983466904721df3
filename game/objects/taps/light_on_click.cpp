#include "game/objects/taps/light_on_click.h"

REGISTER_COMPONENT(Light_OnClick)

void Light_OnClick::On_Ready_Update_UI(bool is_From_Click)
{
    Base_Click::On_Ready_Update_UI(is_From_Click);
    bool is_lit = Get_Status() == Status_Object::On;
    for (auto& light : m_All_Light_On)
        if (light) light->Set_Active(is_lit);
    for (auto& light : m_All_Light_Off)
        if (light) light->Set_Active(!is_lit);
}
