#pragma once
#include <cstdint>
#include <string>

/// Moments are whole seconds since 1970 on the wall clock here, whatever the time zone: a day changes at local
/// midnight. Wall_Seconds() of engine/time/clock.h is now.

inline constexpr int Seconds_A_Day = 24 * 60 * 60;

constexpr int Get_TimeStamp_Day(int64_t moment) { return int(moment / Seconds_A_Day); }
constexpr int64_t Get_TimeStamp_Not_Second(int64_t moment) { return moment - moment % Seconds_A_Day; } ///< its midnight

/// Saved worlds keep a moment in 32 bits without a sign: enough until 2106. -1 is never.
constexpr int To_Saved_Moment(int64_t moment) { return int(uint32_t(moment)); }
constexpr int64_t From_Saved_Moment(int saved) { return saved == -1 ? -1 : int64_t(uint32_t(saved)); }

/// Whether a later day has begun since a moment. A clock that is set back begins none.
constexpr bool Is_Later_Day(int64_t since, int64_t now) { return Get_TimeStamp_Day(now) > Get_TimeStamp_Day(since); }
/// A moment so far ahead was written by a clock that was wrong: nobody should have to wait until then.
constexpr bool Was_Clock_Wrong(int64_t since, int64_t now) { return since > now + 7 * Seconds_A_Day; }

std::string Time_Text(int seconds); ///< "12:34", from an hour on "01:12:34"
