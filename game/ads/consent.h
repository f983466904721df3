#pragma once
#include <string>
#include <vector>

/// Reads the stored answer about ads. Its texts are those that all ad networks read: "0" or "1" for each purpose and each
/// company, counted from 1.
namespace CMPUtils {
bool Is_Can_ShowAD();
bool CanShowAds();             ///< by the phone's preferences
bool CanShowPersonalizedAds(); ///< by the game's own

bool HasAttribute(const std::string& input, int index);
bool HasConsentFor(const std::vector<int>& purposes, const std::string& purpose_consent, bool has_vendor_consent);
bool HasConsentOrLegitimateInterestFor(const std::vector<int>& purposes, const std::string& purpose_consent, const std::string& purpose_li,
                                       bool has_vendor_consent, bool has_vendor_li);
} // namespace CMPUtils

namespace PlayerPrefsNative {
/// A text of the phone's preferences; the default when there is none or they can't be read.
std::string GetString(const std::string& key, const std::string& value_default);
} // namespace PlayerPrefsNative
