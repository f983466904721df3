#pragma once
#include <functional>
#include <map>
#include <string>

/// Switches that are changed from afar. What was fetched counts once it is activated, and stays until the next time.
class Remote_Settings
{
public:
    virtual ~Remote_Settings() = default;

    virtual void Set_Defaults(std::map<std::string, std::string> values) = 0;
    /// Takes an older answer if it is no older than so many seconds.
    virtual void Fetch(int cache_age, std::function<void(bool success)> then) = 0;
    virtual void Activate() = 0; ///< done in a later frame

    /// The default where nothing is active or where it can't be read as that.
    virtual std::string Get_Text(const std::string& key) const = 0;
    virtual int Get_Int(const std::string& key) const = 0;
    virtual bool Get_Bool(const std::string& key) const = 0;
};
