#pragma once
#include "engine/base/named_enum.h"

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

NAMED_ENUM(Dependency_Status, Available, Unavailable_Disabled, Unavailable_Invalid, Unavailable_Missing, Unavailable_Permission,
           Unavailable_Updating, Unavailable_Update_Required, Unavailable_Other)

/// Counts what players do, by name.
class Analytics
{
public:
    using Parameters = std::vector<std::pair<std::string, std::variant<std::string, double>>>;
    virtual ~Analytics() = default;

    virtual void Check_Dependencies(std::function<void(Dependency_Status)> then) = 0;
    virtual void Set_Collection_Enabled(bool is_on) = 0;
    virtual void Set_Sign_Up_Method(const std::string& method) = 0;
    virtual void Log_Event(const std::string& name, const Parameters& parameters = {}) = 0; ///< also before that check; may throw
    virtual void Dispose() = 0;
};

/// Counts what ads bring.
class Attribution
{
public:
    struct Money
    {
        double amount;
        std::string currency;
    };
    struct Revenue
    {
        std::string source;
        Money money;
        std::string network, unit, placement; ///< empty where not known
    };
    virtual ~Attribution() = default;

    virtual void Track(const std::string& token, const std::optional<Money>& revenue = {}) = 0;
    virtual void Track_Revenue(const Revenue& revenue) = 0;
};
