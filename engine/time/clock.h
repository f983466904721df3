#pragma once
#include <cstdint>

/// Time, wall clock and random numbers. A test decides them all.

double Real_Time();  ///< seconds since the start
double Game_Time();  ///< the same, but it rests while a new scene is being made
float Real_Delta();  ///< of this frame
float Delta_Time();  ///< game time of this frame
int64_t Frame_Count();

/// The wall clock here, as seconds since 1970 without regard to the time zone: a day ends at local midnight.
int64_t Wall_Seconds();
/// From now on the wall clock shows this time and runs with the game's frames.
void Set_Wall_Seconds(int64_t seconds);
void Use_Real_Wall_Clock();
/// The way to another moment that the wall clock shows. Summer time may begin or end on it.
int64_t Seconds_Until(int64_t wall);
int64_t Wall_After(int64_t seconds);
int64_t Wall_From_Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

void Seed_Random(uint64_t seed);
int Random_Int(int from, int below);    ///< `from` when the range is empty
float Random_Float(float from, float to); ///< the ends may come in any order

/// What the frame loop calls.
void Advance_Clock(float real_seconds, bool is_game_resting = false);
void Reset_Clock();
