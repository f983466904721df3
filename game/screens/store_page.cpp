#include "game/screens/store_page.h"

#include "engine/device/app_info.h"
#include "engine/device/surroundings.h"
#include "game/screens/global_canvas.h"
#include "game/screens/ui_message.h"

void Open_Store_Page(std::function<void()> then)
{
    if (!Open_Web_Address("market://details?id=" + App_Identifier()))
        Global_Canvas::Instance->m_UI_Message->Open_UI("no_store", std::move(then));
    else if (then) then();
}
