#include "game/screens/show_coin_number.h"

#include "game/core/root_global.h"
#include "game/saved/data_global_manager.h"

REGISTER_COMPONENT(ShowCoinNumber)

void ShowCoinNumber::Create()
{
    if (!RootGlobal::Instance) return;
    RootGlobal::Instance->m_Live_Data_Coin_Change.Listen(*this, [this](bool) { Update_UI_Coin(); });
    Update_UI_Coin();
}

void ShowCoinNumber::Update_UI_Coin() { coinText->Set_Text(std::to_string(Data_Global_Manager::Instance->Get_Coin_Amount())); }
