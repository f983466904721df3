#include "game/ads/consent.h"

#include "engine/base/ref.h"
#include "game/saved/util_game.h"
#include "game/services/services.h"

#include <algorithm>

static constexpr int Our_Company = 755; ///< its number in the list that all networks share

std::string PlayerPrefsNative::GetString(const std::string& key, const std::string& value_default)
{
    std::string text = value_default;
    try {
        Phone_Objects& phone = Services::Current->phone_objects;
        auto preferences = phone.Get_Static("com.quorlane.utility.PlayerPrefsNativeAndroid", "instance");
        text = preferences->Ask_Text("GetString", {phone.Get_Activity(), key, value_default});
        Log_Debug("SharePref ", key, " : ", text);
    } catch (const std::exception& failure) {
        Log_First_Failure("PlayerPrefsNative GetString", failure.what());
    }
    return text;
}

bool CMPUtils::HasAttribute(const std::string& input, int index)
{
    return index > 0 && size_t(index) <= input.size() && input[size_t(index) - 1] == '1';
}

bool CMPUtils::HasConsentFor(const std::vector<int>& purposes, const std::string& purpose_consent, bool has_vendor_consent)
{
    return has_vendor_consent && std::ranges::all_of(purposes, [&](int purpose) { return HasAttribute(purpose_consent, purpose); });
}

bool CMPUtils::HasConsentOrLegitimateInterestFor(const std::vector<int>& purposes, const std::string& purpose_consent,
                                                 const std::string& purpose_li, bool has_vendor_consent, bool has_vendor_li)
{
    return std::ranges::all_of(purposes, [&](int purpose) {
        return (has_vendor_li && HasAttribute(purpose_li, purpose)) || (has_vendor_consent && HasAttribute(purpose_consent, purpose));
    });
}

/// Some purposes need a yes, for the others it is enough that nobody objected.
template <class Read> static bool Is_Allowed(const std::vector<int>& needs_yes, Read read)
{
    const std::string consents = read("IABTCF_PurposeConsents"), interests = read("IABTCF_PurposeLegitimateInterests");
    const bool has_consent = CMPUtils::HasAttribute(read("IABTCF_VendorConsents"), Our_Company);
    const bool has_interest = CMPUtils::HasAttribute(read("IABTCF_VendorLegitimateInterests"), Our_Company);
    return CMPUtils::HasConsentFor(needs_yes, consents, has_consent) &&
           CMPUtils::HasConsentOrLegitimateInterestFor({2, 7, 9, 10}, consents, interests, has_consent, has_interest);
}

bool CMPUtils::CanShowAds()
{
    return Is_Allowed({1}, [](const char* key) { return PlayerPrefsNative::GetString(key, ""); });
}
bool CMPUtils::CanShowPersonalizedAds()
{
    return Is_Allowed({1, 3, 4}, [](const char* key) { return UtilGame::GetString(key, ""); });
}
bool CMPUtils::Is_Can_ShowAD() { return CanShowAds() || CanShowPersonalizedAds(); }
