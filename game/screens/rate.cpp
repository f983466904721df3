#include "game/screens/rate.h"

#include "game/saved/data_saved.h"
#include "game/screens/store_page.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Rate)

void Rate::OnReadyOpenUI()
{
    DataSaved::Increase_Count_Show_Rate_App_Daily();
    SetStar(-1);
    UI_Board::OnReadyOpenUI();
}

void Rate::SetStar(int last)
{
    for (int i = 0; i < int(starList.size()); ++i) starList[size_t(i)]->Set_Active(i <= last);
    bool has_all = last + 1 == int(starList.size());
    rateButton->Set_Active(has_all);
    tmpButton->Set_Active(!has_all);
}

void Rate::OnRateButton()
{
    if (m_Is_Lock_Click) return;
    Play_Click_Sound();
    DataSaved::Set_Is_Rate_App(true);
    Open_Store_Page([this] { Leave(); });
}
