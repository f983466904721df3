#include "game/analytics/handle_firebase.h"

#include "engine/device/app_info.h"
#include "game/saved/util_game.h"
#include "game/services/services.h"

void HandleFireBase::First_Frame()
{
    Services::Current->analytics.Check_Dependencies([self = Ref<HandleFireBase>(this)](Dependency_Status status) {
        if (!self) return;
        self->dependencyStatus = status;
        if (status != Dependency_Status::Available) return Log_Error("Events can't be counted: ", Name_Of(status));
        Services::Current->analytics.Set_Collection_Enabled(true);
        Services::Current->analytics.Set_Sign_Up_Method("Google");
    });
}

void HandleFireBase::Quit()
{
    if (dependencyStatus == Dependency_Status::Available) Services::Current->analytics.Dispose();
}

void HandleFireBase::LogEventWithString(const std::string& event_name, const std::string& child)
{
    std::string name = event_name;
    if (UtilGame::CheckIsInstallNew()) name.append("_").append(std::to_string(App_Version_Code()));
    if (!child.empty()) name.append("_").append(child);
    Log_Event_With_String(name);
}

void HandleFireBase::Log_Event_With_String(const std::string& event_name)
{
    if (Services::Current) Guarded("analytics", [&] { Services::Current->analytics.Log_Event(event_name); });
}
