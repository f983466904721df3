#pragma once
#include <string>

/// How native ads are used, as remote settings say. Each_Setting names the key of each.
struct BannerData
{
    bool auto_show = false; ///< it reloads by itself
    int time_reload = 30;   ///< after so many seconds
};

struct FullScreenData
{
    bool content_zone_01 = true, content_zone_02 = true, content_zone_03 = true;
    std::string native_Position = "FULL", size_Button = "TINY";
};

struct DataJsonMonet
{
    bool monet_open = true;          ///< native ads are in use at all
    bool native_banner_onoff = true; ///< rather than the first network's banner
    bool native_AOA_onoff = true;    ///< ads that fill the screen may also come at the start
    int native_ad_config = 0;        ///< which network is asked first between places
    int naitve_countlevel_collapse = 5;
    BannerData mData_Banner01, mData_Banner02;
    FullScreenData mData_Full01, mData_Full02;

    template <class Visitor> void Each_Setting(Visitor&& visitor)
    {
        visitor("NATIVE_MONET_OPEN", monet_open);
        visitor("NATIVE_BANNER_ONOFF", native_banner_onoff);
        visitor("NATIVE_AOA_ONOFF", native_AOA_onoff);
        visitor("NATIVE_AD_TO_NATIVE", native_ad_config);
        visitor("NATIVE_COLLAPSE_LEVEL_COUNT", naitve_countlevel_collapse);
        visitor("banner_auto_show", mData_Banner01.auto_show);
        visitor("banner_time_reload", mData_Banner01.time_reload);
        visitor("banner_auto_show_02", mData_Banner02.auto_show);
        visitor("banner_time_reload_02", mData_Banner02.time_reload);
        visitor("full_content_zone_01", mData_Full01.content_zone_01);
        visitor("full_content_zone_02", mData_Full01.content_zone_02);
        visitor("full_content_zone_03", mData_Full01.content_zone_03);
        visitor("full_native_Position", mData_Full01.native_Position);
        visitor("full_size_Button", mData_Full01.size_Button);
        visitor("full_content_zone_02_01", mData_Full02.content_zone_01);
        visitor("full_content_zone_02_02", mData_Full02.content_zone_02);
        visitor("full_content_zone_02_03", mData_Full02.content_zone_03);
        visitor("full_native_Position_02", mData_Full02.native_Position);
        visitor("full_size_Button_02", mData_Full02.size_Button);
    }
};
