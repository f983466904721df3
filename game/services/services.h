#pragma once
#include "game/services/ad_networks.h"
#include "game/services/analytics.h"
#include "game/services/consent_form.h"
#include "game/services/notifications.h"
#include "game/services/phone_objects.h"
#include "game/services/remote_settings.h"

/// What a phone has and this device hasn't. Who brings the game to a phone writes a class for each and hands them over at
/// the start; game/stand_ins has stand-ins.
///
/// No answer comes inside the call that asks for it: it comes in a later frame, on the game's own thread.
struct Services
{
    Remote_Settings& remote_settings;
    Consent_Form& consent_form;
    Phone_Objects& phone_objects;
    Mediation_Network& mediation;
    Audio_Ads& audio_ads;
    Second_Network& second_network;
    Analytics& analytics;
    Attribution& attribution;
    Notifications& notifications;

    static inline const Services* Current = nullptr; ///< null outside of a running game
};
