#include "game/ads/ad_types.h"

#include <map>

using enum TYPE_REV_AD;

static std::string Lower(std::string text)
{
    for (char& letter : text)
        if (letter >= 'A' && letter <= 'Z') letter = char(letter - 'A' + 'a');
    return text;
}

template <class Key> static std::string Token(const std::map<Key, const char*>& tokens, Key key)
{
    auto found = tokens.find(key);
    return found == tokens.end() ? "" : found->second;
}

std::string TyperAds::Get_Key_Revenue_AD(TYPE_REV_AD type)
{
    static const std::map<TYPE_REV_AD, const char*> tokens{
        {AD_REV_IMPRESSION, "q3mrtk"},
        {AD_REV_AOA_ADMOD, "w7hxpa"},
        {AD_REV_MREC_ADMOD, "k2vjse"},
        {AD_REV_NATIVE_BANNER, "z5bnqd"},
        {AD_REV_NATIVE_COLLAPSE, "t9fwgc"},
        {AD_REV_NATIVE_INTER, "r4pkxm"},
        {AD_REV_BANNER_IRONSOURCE, "j6sqbw"},
        {AD_REV_INTER_IRONSOURCE, "n1cvyh"},
        {AD_REV_VIDEOREWARD_IRONSOURCE, "g8dzmu"},
        {AD_REV_AUDIO, "x0lbfe"},
    };
    return Token(tokens, type);
}

std::string TyperAds::Get_Key_Event(AD_TYPER_KPZ moment)
{
    using enum AD_TYPER_KPZ;
    static const std::map<AD_TYPER_KPZ, const char*> tokens{
        {AD_VIDEO_LOAD, "p5wqnr"},   {AD_INTERSTITIAL_CLOSE, "h2ykvm"}, {AD_INTERSTITIAL_LOAD, "c7rtxw"}, {AD_INTERSTITIAL_SHOW, "m4gjds"},
        {AD_VIDEO_REWARD, "f9nhkb"}, {AD_VIDEO_SHOW, "u3xzpl"},         {DRESS_CHARACTER, "y6vmcj"},      {HOME_TAP, "s8bkwt"},
    };
    return Token(tokens, moment);
}

TYPE_REV_AD TyperAds::Get_Name_AdUnit_IronSource(const std::string& ad_unit)
{
    const std::string unit = Lower(ad_unit);
    if (unit.find("banner") != unit.npos) return AD_REV_BANNER_IRONSOURCE;
    if (unit.find("interstitial") != unit.npos) return AD_REV_INTER_IRONSOURCE;
    if (unit.find("rewarded_video") != unit.npos) return AD_REV_VIDEOREWARD_IRONSOURCE;
    return NONE;
}

bool TyperAds::Is_Check_Action(TYPE_REV_AD type)
{
    switch (type) {
    case AD_REV_AOA_ADMOD:
    case AD_REV_INTER_ADMOD:
    case AD_REV_NATIVE_INTER:
    case AD_REV_INTER_IRONSOURCE:
    case AD_REV_VIDEOREWARD_IRONSOURCE:
    case AD_REV_AUDIO: return true;
    default: return false;
    }
}
