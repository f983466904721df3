#pragma once
#include "engine/base/named_enum.h"
#include "engine/content/fields.h"
#include "engine/json/json.h"
#include "game/services/analytics.h"

NAMED_ENUM(Pretended_Ad, Banner, Interstitial, Film, App_Open, Native_Banner, Native_Full, Native_Collapse, Rectangle, Audio)
/// What happens to an ad that fills the screen: as it is played, or one of the orders that networks are known for.
NAMED_ENUM(Ad_Outcome, Played, Close_Before_Reward, Closed_Early, Fails)
NAMED_ENUM(Consent_Answer, Asked, Accept_All, Refuse, Legitimate_Interest)

/// How the stand-ins behave. A test, a script of `stage` (`service NAME VALUE`) and the file services.json in the folder of
/// the saved world change them.
struct Knobs
{
    std::string profile = "quiet"; ///< "quiet": only films for a present. "all": every ad, and a question before.
    std::vector<Pretended_Ad> fills{Pretended_Ad::Film}; ///< which ads there are

    // By the name of an operation, as the journal has it.
    Json delay = Json::object(); ///< frames until it answers, -1 never; 1 for what isn't named
    Json fails = Json::object(); ///< so many times from now on, -1 always

    float ad_seconds = 3, film_seconds = 5;
    int ends_after = -1; ///< frames after which an ad that fills the screen goes by itself; -1 never
    bool is_clicked = false; ///< it gets a tap before that
    Ad_Outcome outcome = Ad_Outcome::Played;

    float revenue = 0.004f; ///< dollars that the first network and audio ads report; below 0 they don't say
    std::string unit;       ///< what the first network calls its ads; empty: by their kind
    float millionths = 2500;           ///< what the second network reports
    std::string native_paid = "2500|USD"; ///< what native ads report

    bool needs_consent = false, may_request_ads = true;
    Consent_Answer consent_answer = Consent_Answer::Asked; ///< Asked shows the card, all others answer by themselves
    Dependency_Status dependency = Dependency_Status::Available;

    Json server = Json::object(); ///< remote settings as they would be fetched
    Json active = Json::object(); ///< as they were fetched and activated before this start

    bool is_online = true;

    /// Throws Content_Error for a name or value that there isn't. A profile comes first, all else changes it.
    void Change(const Json& values);
};
