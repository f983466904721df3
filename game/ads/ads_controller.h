#pragma once
#include <functional>
#include <string>

/// Advertising as the game asks for it. This build has no ad network: nothing is shown, rewards are granted, and every
/// question is answered, a moment after it was asked.
class AdManager
{
public:
    // What remote settings may change.
    static inline int ON_OFF_INTER = 0;                   ///< 2: none between map and houses, 3: none from a house to the map
    static inline int ON_SHOW_INTER_WHEN_END_LOADING = 0; ///< 1: it comes at the end of loading, not before
    static inline int OFF_INTER_POPUP_IN_SCENE = 0;       ///< 1: none around a dialog
    static inline int SHOW_LOADING_POPUP_IN_SCENE = 0;    ///< 1: the loading overlay covers one that comes with a dialog
    static inline int TIME_DELAY_LOADING_INTER = 2;       ///< shortest time in seconds that the loading overlay stays

    static inline int LATEST_VERSION = 0;                 ///< code of the newest release

    static int Get_Latest_Version() { return LATEST_VERSION; }
    static bool Get_Is_Off_Inter_Map_To_House() { return ON_OFF_INTER == 2; }
    static bool Get_Is_Off_Inter_House_To_Map() { return ON_OFF_INTER == 2 || ON_OFF_INTER == 3; }
    static bool Get_Is_Show_Inter_When_End_Loadings() { return ON_SHOW_INTER_WHEN_END_LOADING == 1; }
    static bool Get_Is_Off_Inter_Popup_In_Scene() { return OFF_INTER_POPUP_IN_SCENE == 1; }
    static bool Get_Is_SHOW_LOADING_POPUP_IN_SCENE() { return SHOW_LOADING_POPUP_IN_SCENE == 1; }
    static float Get_TIME_DELAY_LOADING_INTER() { return float(TIME_DELAY_LOADING_INTER); }

    static bool Is_ReadyAOA_All() { return false; }
    static void ShowAOA_All(std::function<void()> then);
    /// Asks for consent where that is needed; tells the start screen when it is settled.
    static void StarCMP_Admod();
    static inline std::function<void()> m_On_Consent_Done;
};

class Ads_Controller
{
public:
    static void Show_Banner() {}
    static void Hide_Banner() {}
    static bool Get_Is_AD_Inter_Ready() { return false; }
    static void Show_Intertital(std::function<void()> then);
    static void Show_Video_Reward(std::function<void(bool success)> then);
    /// Told at the end of every interstitial, shown or not.
    static inline std::function<void()> m_On_Inter_Done;
};

/// What players do, in names and without anything about them. This build only writes it to the log.
class Firebase_Event
{
public:
    static std::string Get_Version(); ///< "Ver27"
    static void Log_Event_With_String(const std::string& name);
};
