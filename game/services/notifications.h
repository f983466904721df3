#pragma once
#include <cstdint>
#include <string>

/// Short texts that the phone shows later, also when the game isn't running.
class Notifications
{
public:
    struct Notice
    {
        std::string title, body;
        int64_t delay = 0; ///< seconds from now
        std::string small_icon, large_icon, data;
    };
    virtual ~Notifications() = default;

    virtual void Init() = 0;
    /// Takes the place of one that is due in the same minute.
    virtual void Schedule(const Notice& notice) = 0;
};
