#pragma once
#include "game/core/singleton.h"

#include <cstdint>

/// Hands the reminders of content/words/reminders.tsv to the phone, once at each start: those of today that are still to
/// come, and those of the next days.
class NotificationManager : public Singleton<NotificationManager>
{
public:
    void First_Frame() override;

    static void ScheduleCurrentNotifications();
    /// Only if that time hasn't passed.
    static void SetNotification(int day, int hour, int minute, const std::string& title, const std::string& body);
    /// Seconds until then, by the calendar here. `day` 0 is today.
    static int64_t PushTime(int day, int hour, int minute);
};
