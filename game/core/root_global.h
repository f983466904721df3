#pragma once
#include "engine/content/fields.h"
#include "engine/scene/flag_channel.h"
#include "game/core/singleton.h"

/// A named flag through which parts of the game that don't know each other tell what happened.
using Bool_Global_Variable = Flag_Channel;

/// Switches of a build, and the flag channels. The first thing that the game creates.
class RootGlobal : public SingletonAllScene<RootGlobal>
{
public:
    bool DisEnableLog = false;
    bool isTestAds = false;
    bool is_Build_For_Marketing = false;
    bool is_Test_Level = false;       ///< the remote delay of the rate prompt is ignored
    int m_Time_Start_Show_Rate = 300; ///< seconds after the start before the rate prompt may show

    Bool_Global_Variable m_Live_Data_Click_Object;           ///< a press ended as a tap, or not
    Bool_Global_Variable m_Live_Data_Coin_Change;            ///< the coins changed
    Bool_Global_Variable m_Live_Data_Load_Done;              ///< all things of the room are in; never lowered
    Bool_Global_Variable m_Live_Data_Change_Language;        ///< texts must be set anew
    Bool_Global_Variable m_Live_Data_Holding_Item_UI;        ///< something taken from a screen is held
    Bool_Global_Variable m_Live_Data_Index_Mission_Change;   ///< the daily missions were looked at again
    Bool_Global_Variable m_Live_Data_Start_Drag_Drop;        ///< a drag is under way
    Bool_Global_Variable m_Live_Data_Moving_Object;          ///< a thing was picked up
    Bool_Global_Variable m_Live_Data_Start_On_Mouse_Down;    ///< a finger went down
    Bool_Global_Variable m_Live_Data_In_Custom_House;        ///< the room editor is open
    Bool_Global_Variable m_Live_Data_Is_In_Map_Build;        ///< the town map is in build mode
    Bool_Global_Variable m_Live_Data_In_Status_Moving_House; ///< a house is being moved on the map
    Bool_Global_Variable m_Live_Data_In_Status_Add_House;    ///< a house is being added on the map

    bool m_Is_Loading_To_Game = true; ///< until the town map is first shown
    int m_Bootstrap_Load_Time = 0;    ///< whole seconds until the first screen was there

    CONTENT_FIELDS(SingletonAllScene, DisEnableLog, isTestAds, is_Build_For_Marketing, is_Test_Level)

    void InitAwake() override;
    void Notify_Data_Coin_Change() { m_Live_Data_Coin_Change.Set(true); }
    void Update_Data_Time_Start_Show_Rate_App(int seconds);
};
