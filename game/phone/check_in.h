#pragma once

/// A present for every day on which the game was played. Days without play don't count and aren't lost, and what isn't
/// taken waits.
namespace Check_In {
inline constexpr int Days = 14;

void Check_Total_Days_Check_In(); ///< counts today, once
bool Get_Is_Claimed(int day);     ///< from 1
bool Get_Is_Claimable(int day);
int Get_First_Claimable();        ///< 0: nothing waits
void Set_Claimed(int day);
} // namespace Check_In
