#include "game/props/shared/small/book_controller.h"

REGISTER_COMPONENT(Book_Controller)

void Book_Controller::On_Item_Click()
{
    if (!Get_Base_Object().Is_Has_Child()) Base_Multi_State_On_Click::On_Item_Click();
}
