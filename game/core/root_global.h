#pragma once
#include "engine/content/fields.h"
#include "engine/scene/flag_channel.h"
#include "game/core/singleton.h"

/// A named flag through which parts of the game that don't know each other tell what happened.
using Bool_Global_Variable = Flag_Channel;

/// A switch of the build, and the flag channels. The first thing that the game creates.
class RootGlobal : public SingletonAllScene<RootGlobal>
{
public:
    bool DisEnableLog = false; ///< nothing is logged in this build
    bool isTestAds = false;    ///< no ads, and what waits for a film comes at once
    bool is_Build_For_Marketing = false; ///< the same, for filming

    Bool_Global_Variable m_Live_Data_Click_Object;           ///< a press ended as a tap, or not
    Bool_Global_Variable m_Live_Data_Coin_Change;            ///< the coins changed
    Bool_Global_Variable m_Live_Data_Load_Done;              ///< all things of the room are in; never lowered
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

    void InitAwake() override;
    void Notify_Data_Coin_Change() { m_Live_Data_Coin_Change.Set(true); }
};
