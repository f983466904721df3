#include "game/town/first_visit/dress_room_signposting.h"

#include "game/analytics/events.h"
#include "game/town/canvas_home.h"
#include "game/town/ui_town.h"

REGISTER_COMPONENT(Dress_Room_Signposting)

void Dress_Room_Signposting::On_Click()
{
    Canvas_Home::Instance->m_UI_Town->_Btn_Dress_Room_Signposting_Click();
    Log(Event::Signpost_To_Dress_Room);
}
