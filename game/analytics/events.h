#pragma once
#include <string>
#include <string_view>

/// What players do, by the names that the statistics know. * stands for the version of the app, % for what it is about; in a
/// name of capitals that is written in capitals, too. What belongs to one place stands in its row of core/places.cpp or
/// town/entrance.cpp, and what belongs to a door with its kind.
///
/// Nothing that players wrote, named or painted is ever told.
namespace Event {
inline constexpr const char* Play = "Home_Ver*_UI_Play";
inline constexpr const char* Back_To_Town = "Home_Ver*_Back";
inline constexpr const char* First_Visit = "%_VER*_FIRST_PLAY"; ///< to a place, after the very first to any

// People and clothes.
inline constexpr const char* Dress_Room = "Dress_Room_Ver*_Play";
inline constexpr const char* Signpost_To_Dress_Room = "ONBOARDING_VER*_ONBOARDING_CHARACTER";
inline constexpr const char* Person_Opened = "Dress_Room_Ver*_New_Character";
inline constexpr const char* Person_Deleted = "Dress_Room_Ver*_Delete_Character";
inline constexpr const char* Random_Look = "Dress_Room_Ver*_Random_Character";
inline constexpr const char* Back_From_Dress_Room = "Dress_Room_Ver*_Back";
inline constexpr const char* Garment_Freed = "Ads_Dress_Ver*_ID_%";
inline constexpr const char* Film_For_Garment = "DRESS_ROOM_VER*_ITEM_CHARACTER_REWARD";
inline constexpr const char* Film_For_Place = "DRESS_ROOM_VER*_SLOT_CHARACTER_REWARD";

// Houses that players build.
inline constexpr const char* Decorate = "CUSTOM_HOUSE_VER*_DECOR_PLAY";
inline constexpr const char* Decorated = "CUSTOM_HOUSE_VER*_DECOR_DONE";
inline constexpr const char* House_Emptied = "CUSTOM_HOUSE_VER*_DECOR_CLEAR";
inline constexpr const char* House_Furnished = "CUSTOM_HOUSE_VER*_DECOR_AUTOLAYOUT";
inline constexpr const char* Film_For_Furniture = "CUSTOM_HOUSE_VER*_FURNITURE_REWARD";
inline constexpr const char* Furniture_Freed = "CUSTOM_HOUSE_VER*_FURNITURE_REWARD_%";

// In the rooms.
inline constexpr const char* Wish_Appears = "TASK_VER*_APPEAR";
inline constexpr const char* Wish_Fulfilled = "TASK_VER*_COMPLETE";
inline constexpr const char* Coins_Won = "COIN_COLLECT_VER*%";
inline constexpr const char* Thing_Freed = "ADS_VER*_%";
inline constexpr const char* Statue_In_Place = "HAUNTED_HOUSE_VER*_%_PLACE";
inline constexpr const char* Secret_Wall_Opens = "Haunted_House_Ver*_Wall_Open";
inline constexpr const char* Egg_Bought = "BLIND_EGG_VER*_BUY_%";
inline constexpr const char* Egg_Given_Back = "COIN_EXCHANGE_VER*%";
inline constexpr const char* Film_For_Incubator = "MALL_HOUSE_VER*_SECOND_SPEED_EGG_REWARD";

// Ads; what they pay is told by ads/ad_revenue.cpp. The first five go through HandleFireBase::LogEventWithString, which
// adds the version.
inline constexpr const char* Interstitial_Opened = "AD_INTERSTITIAL_OPEN";
inline constexpr const char* Film_Opened = "AD_REWAREDVIDEO_OPEN";
inline constexpr const char* Audio_Loaded = "AD_AUDIOADS_LOADED";
inline constexpr const char* Audio_Opened = "AD_AUDIOADS_OPEN";
inline constexpr const char* Audio_Closed = "AD_AUDIOADS_CLOSE_AUTO";
inline constexpr const char* Banner_Page = "ADS_BANNER_TOTAL";
inline constexpr const char* Interstitial_Shown = "ADS_INTERTITAL_TOTAL";
inline constexpr const char* Film_Rewarded = "ADS_REWARDVIDEO_TOTAL";
} // namespace Event

/// Its name as the statistics get it.
std::string Get_Event_Name(std::string_view event, std::string_view about = {});
void Log(std::string_view event, std::string_view about = {});
