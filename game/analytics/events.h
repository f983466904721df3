#pragma once
#include <string>
#include <string_view>

/// What players do, by the names that the statistics know. * stands for the version of the app, % for what it is about; in a
/// name of capitals that is written in capitals, too. What belongs to one place stands in its row of core/places.cpp or
/// town/entrance.cpp, and what belongs to a door with its kind.
///
/// Nothing that players wrote, named or painted is ever told.
namespace Event {
inline constexpr const char
    *Play = "Home_Ver*_UI_Play",
    *Back_To_Town = "Home_Ver*_Back",
    *First_Visit = "%_VER*_FIRST_PLAY", ///< to a place, after the very first to any

    // People and clothes.
    *Dress_Room = "Dress_Room_Ver*_Play",
    *Signpost_To_Dress_Room = "ONBOARDING_VER*_ONBOARDING_CHARACTER",
    *Person_Opened = "Dress_Room_Ver*_New_Character",
    *Person_Deleted = "Dress_Room_Ver*_Delete_Character",
    *Random_Look = "Dress_Room_Ver*_Random_Character",
    *Back_From_Dress_Room = "Dress_Room_Ver*_Back",
    *Garment_Freed = "Ads_Dress_Ver*_ID_%",
    *Film_For_Garment = "DRESS_ROOM_VER*_ITEM_CHARACTER_REWARD",
    *Film_For_Place = "DRESS_ROOM_VER*_SLOT_CHARACTER_REWARD",

    // Houses that players build.
    *Decorate = "CUSTOM_HOUSE_VER*_DECOR_PLAY",
    *Decorated = "CUSTOM_HOUSE_VER*_DECOR_DONE",
    *House_Emptied = "CUSTOM_HOUSE_VER*_DECOR_CLEAR",
    *House_Furnished = "CUSTOM_HOUSE_VER*_DECOR_AUTOLAYOUT",
    *Film_For_Furniture = "CUSTOM_HOUSE_VER*_FURNITURE_REWARD",
    *Furniture_Freed = "CUSTOM_HOUSE_VER*_FURNITURE_REWARD_%",

    // In the rooms.
    *Wish_Appears = "TASK_VER*_APPEAR",
    *Wish_Fulfilled = "TASK_VER*_COMPLETE",
    *Coins_Won = "COIN_COLLECT_VER*%",
    *Thing_Freed = "ADS_VER*_%",
    *Statue_In_Place = "HAUNTED_HOUSE_VER*_%_PLACE",
    *Secret_Wall_Opens = "Haunted_House_Ver*_Wall_Open",
    *Egg_Bought = "BLIND_EGG_VER*_BUY_%",
    *Egg_Given_Back = "COIN_EXCHANGE_VER*%",
    *Film_For_Incubator = "MALL_HOUSE_VER*_SECOND_SPEED_EGG_REWARD",

    // Ads; what they pay is told by ads/ad_revenue.cpp. The first five go through HandleFireBase::LogEventWithString, which
    // adds the version.
    *Interstitial_Opened = "AD_INTERSTITIAL_OPEN",
    *Film_Opened = "AD_REWAREDVIDEO_OPEN",
    *Audio_Loaded = "AD_AUDIOADS_LOADED",
    *Audio_Opened = "AD_AUDIOADS_OPEN",
    *Audio_Closed = "AD_AUDIOADS_CLOSE_AUTO",
    *Banner_Page = "ADS_BANNER_TOTAL",
    *Interstitial_Shown = "ADS_INTERTITAL_TOTAL",
    *Film_Rewarded = "ADS_REWARDVIDEO_TOTAL",

    // Known there, and raised by nothing in this town.
    *Level_Played = "LEVEL_PLAY_%",
    *Level_Won = "LEVEL_WIN_%",
    *Level_Lost = "LEVEL_FAIL_%",
    *Level_Again = "PLAY_AGAIN_%",
    *Level_Revived = "LEVEL_REVIVE_%",
    *Head_Bought = "SHOP_SKIN_HEAD_%",
    *Body_Bought = "SHOP_SKIN_BODY_%";
}

/// Levels count from 0, and are told as 001, 002 ...
std::string Get_Level_Name(int level);
/// Its name as the statistics get it.
std::string Get_Event_Name(std::string_view event, std::string_view about = {});
void Log(std::string_view event, std::string_view about = {});
