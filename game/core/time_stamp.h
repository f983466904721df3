#pragma once
#include <cstdint>
#include <string>

/// Moments are whole seconds since 1970 on the wall clock here, whatever the time zone: a day changes at local
/// midnight. Wall_Seconds() of engine/time/clock.h is now.

inline constexpr int Seconds_A_Day = 24 * 60 * 60;

constexpr int Get_TimeStamp_Day(int64_t moment)
{
    return int(moment / Seconds_A_Day);
}
constexpr int Get_TimeStamp_Not_Second(int64_t moment)
{
    return Get_TimeStamp_Day(moment) * Seconds_A_Day;
} ///< its midnight

/// Whether a later day has begun since a moment. A clock that is set back begins none.
constexpr bool Is_Later_Day(int64_t since, int64_t now) { return Get_TimeStamp_Day(now) > Get_TimeStamp_Day(since); }
/// A moment so far ahead was written by a clock that was wrong: nobody should have to wait until then.
constexpr bool Was_Clock_Wrong(int64_t since, int64_t now) { return since > now + 7 * Seconds_A_Day; }

std::string Time_Text(int seconds);    ///< "12:34", from an hour on "01:12:34"
std::string Date_Text(int64_t moment); ///< "05/03/2024": day, month, year
