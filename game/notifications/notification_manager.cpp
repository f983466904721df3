#include "game/notifications/notification_manager.h"

#include "engine/content/library.h"
#include "engine/json/json.h"
#include "engine/time/clock.h"
#include "game/screens/language.h"
#include "game/services/services.h"

#include <random>

void NotificationManager::First_Frame()
{
    Services::Current->notifications.Init();
    Guarded("reminders", ScheduleCurrentNotifications);
}

void NotificationManager::ScheduleCurrentNotifications()
{
    std::random_device chance; // that of the game decides how it is played, whatever is told outside of it
    for (auto& reminder : Content::Read_List("reminders")) {
        auto& texts = reminder.at("texts");
        const Json& text = texts.at(chance() % texts.size()).at(Language_Manager::Current_Language());
        SetNotification(reminder.at("day"), reminder.at("hour"), reminder.at("minute"), text.at(0), text.at(1));
    }
}

int64_t NotificationManager::PushTime(int day, int hour, int minute)
{
    constexpr int64_t a_day = 24 * 3600;
    return Seconds_Until((Wall_Seconds() / a_day + day) * a_day + hour * 3600 + minute * 60);
}

void NotificationManager::SetNotification(int day, int hour, int minute, const std::string& title, const std::string& body)
{
    const int64_t delay = PushTime(day, hour, minute);
    if (delay >= 0) Services::Current->notifications.Schedule({title, body, delay, "icon_0", "icon_1", ""});
}
