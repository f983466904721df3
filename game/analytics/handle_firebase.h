#pragma once
#include "game/core/singleton.h"
#include "game/services/analytics.h"

/// Sets the counting of events up. Events are counted from the first moment on, whatever the answer is.
class HandleFireBase : public Singleton<HandleFireBase>
{
public:
    Dependency_Status dependencyStatus = Dependency_Status::Unavailable_Other;

    void First_Frame() override;
    void Quit() override;

    /// An event of advertisements: its name, the version for those who installed it, and what it is about.
    void LogEventWithString(const std::string& event_name, const std::string& child = "");
    /// The name as it is. What goes wrong there is only logged.
    static void Log_Event_With_String(const std::string& event_name);
};
