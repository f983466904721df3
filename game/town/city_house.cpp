#include "game/town/city_house.h"

#include "game/core/root_global.h"
#include "game/missions/timer_manager.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved.h"
#include "game/sound/sound_manager.h"
#include "game/town/entrance.h"

void CityHouseBase::First_Frame()
{
    Show_Label();
    RootGlobal::Instance->m_Live_Data_Index_Mission_Change.Listen(*this, [this](bool) { Show_Label(); });
    PlayIdleAnimation();
}

/// A bubble with a wish takes its place.
void CityHouseBase::Show_Label()
{
    bool has_bubble = Timer_Manager::Instance && Timer_Manager::Instance->Get_Data_Info_Mission_Map(typeHouse);
    m_Label_New->Set_Active(!has_bubble && DataSaved::Get_Is_Show_New_House_In_Town(typeHouse) &&
                            Find_Entrance(typeHouse, Type_Floor::Floor_1));
}

void CityHouseBase::PlayIdleAnimation()
{
    if (Is_Active()) { Scale_Y(*m_House, 1.1f, 0.15f, {.loops = 2, .loop = Loop::Back_And_Forth}); }
    Call_Later(*this, 2, [this] { PlayIdleAnimation(); });
}

void CityHouseBase::OnClickHouseButton()
{
    if (typeHouse == Type_House_In_Town::None || !OnClickHouse) return;
    if (RootGlobal::Instance->m_Live_Data_Is_In_Map_Build.Get()) return; // only the plots can be tapped
    Type_Floor floor = DataSaved::Get_Current_Floor_Of_House(typeHouse);
    if (!m_Type_Floor.empty() && std::find(m_Type_Floor.begin(), m_Type_Floor.end(), floor) == m_Type_Floor.end()) {
        floor = m_Type_Floor.front();
        DataSaved::Set_Current_Floor_Of_House(typeHouse, floor);
    }
    // The first place entered after the start comes without an advertisement.
    Data_Global_Manager::Instance->m_Is_Show_Inter_When_Click_House = !UtilGame::CheckFirstTimeClickHouse();
    if (!OnClickHouse(typeHouse, floor)) {
        Play_Click_Sound();
        Shake(*m_House, {0.05f, 0}, 0.3f, 12);
        return;
    }
    DataSaved::Set_Is_Show_New_House_In_Town(typeHouse, false);
    UtilGame::SetFirstTimeClickHouse(false);
    Data_Global_Manager::Instance->Set_World_Map_Position_Camera(Get_Node().Position().x);
}
