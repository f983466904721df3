#pragma once
#include <functional>
#include <optional>
#include <string>

/// Asks a grown-up which ads may be shown. The answer lies in the phone's preferences, see game/ads/consent.h.
class Consent_Form
{
public:
    using Then = std::function<void(std::optional<std::string> error)>;
    virtual ~Consent_Form() = default;

    virtual void Reset() = 0; ///< as if nobody had ever been asked
    virtual void Request_Update(bool is_under_age, Then then) = 0;
    /// Calls back when the form is closed, or soon when none is needed.
    virtual void Load_And_Show_If_Required(Then then) = 0;
    virtual bool Can_Request_Ads() const = 0;
};
