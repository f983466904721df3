#pragma once
#include "engine/base/named_enum.h"
#include "engine/base/vec.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

/// The networks that have ads. Whoever uses one hears what happens through its m_On_... functions: there is one listener,
/// and who listens again hears nothing twice. Every show ends in exactly one event: closed or show failed.

/// What a single ad tells.
NAMED_ENUM(Ad_Event, Loaded, Load_Failed, Impression, Opened, Clicked, Reward, Closed, Show_Failed)

// ---- the first network: banner, ads between places, films for a present ----

NAMED_ENUM(Mediation_Event, Banner_Loaded, Banner_Load_Failed, Banner_Clicked, Banner_Left_App, Banner_Screen_Presented,
           Banner_Screen_Dismissed, Interstitial_Ready, Interstitial_Load_Failed, Interstitial_Opened, Interstitial_Clicked,
           Interstitial_Show_Succeeded, Interstitial_Show_Failed, Interstitial_Closed, Rewarded_Available, Rewarded_Unavailable,
           Rewarded_Opened, Rewarded_Clicked, Rewarded_Granted, Rewarded_Closed, Rewarded_Show_Failed)

struct Ad_Impression
{
    std::optional<double> revenue; ///< US dollars
    std::string network, unit, placement;
};

class Mediation_Network
{
public:
    std::function<void(Mediation_Event)> m_On_Event;
    std::function<void(const Ad_Impression&)> m_On_Impression;
    virtual ~Mediation_Network() = default;

    virtual std::string Get_Advertiser_Id() = 0;
    virtual void Validate_Integration() = 0;
    virtual void Set_Meta_Data(const std::string& key, const std::string& value) = 0;
    virtual void Track_Network_State(bool is_on) = 0;
    virtual void Start(const std::string& app_key) = 0;
    virtual void Start_Quality_Service(const std::string& app_key) = 0;
    virtual void Set_Consent(bool is_given) = 0;
    virtual void Pause(bool is_paused) = 0;

    /// At the lower edge. It is seen when it is loaded and displayed, whichever comes first.
    virtual void Load_Banner() = 0;
    virtual void Display_Banner() = 0;
    virtual void Hide_Banner() = 0;

    virtual bool Is_Interstitial_Ready() const = 0;
    virtual void Load_Interstitial() = 0;
    virtual void Show_Interstitial() = 0;

    virtual bool Is_Rewarded_Available() const = 0; ///< they load by themselves
    virtual void Show_Rewarded() = 0;
};

// ---- ads that are only heard ----

class Audio_Ads
{
public:
    std::function<void(Ad_Event)> m_On_Event; ///< Load_Failed also when there is none any more
    std::function<void(double amount)> m_On_Impression;
    virtual ~Audio_Ads() = default;

    virtual void Set_Debug_Log() = 0;
    virtual void Pause(bool is_paused) = 0;
    /// Only the first start answers.
    virtual void Start(const std::string& app_key, std::function<void(bool success)> then) = 0;
    /// Where its icon will be, from the upper right corner. False when there is no such placement.
    virtual bool Place_Icon(const std::string& placement, Vec2 offset, float size) = 0;
    virtual bool Is_Available(const std::string& placement) const = 0;
    virtual void Show(const std::string& placement) = 0;
};

// ---- the second network: ads of the start, rectangles; it also tells when the player comes back ----

class Second_Ad
{
public:
    std::function<void(Ad_Event)> m_On_Event;
    std::function<void(double millionths, const std::string& currency)> m_On_Paid;
    virtual ~Second_Ad() = default;
    virtual void Show() = 0;
};

class Rectangle_Ad : public Second_Ad
{
public:
    virtual void Load() = 0;
    virtual void Hide() = 0;
    virtual void Move_To(int x, int y) = 0;
};

class Second_Network
{
public:
    /// An ad or an error, or neither.
    using On_App_Open = std::function<void(std::shared_ptr<Second_Ad> ad, std::optional<std::string> error)>;
    /// Foreground comes only after a background, and after all components have been told to go on.
    std::function<void(bool is_foreground)> m_On_App_State;
    virtual ~Second_Network() = default;

    virtual void Pause_App_While_Showing(bool is_on) = 0;
    virtual void Raise_Events_On_Main_Thread(bool is_on) = 0;
    virtual void Initialise(std::function<void()> then) = 0; ///< every call answers
    virtual void Load_App_Open(const std::string& unit, On_App_Open then) = 0;
    /// Its upper left corner, in pixels of a screen with 160 to the inch.
    virtual std::shared_ptr<Rectangle_Ad> Create_Rectangle(const std::string& unit, int x, int y) = 0;
};
