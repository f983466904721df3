#include "engine/time/clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <random>

static double s_Game, s_Real, s_Wall_Offset;
static float s_Game_Delta, s_Real_Delta;
static int64_t s_Frames;
static bool s_Wall_Is_Set;
static std::mt19937_64 s_Random{1};

double Game_Time() { return s_Game; }
double Real_Time() { return s_Real; }
float Delta_Time() { return s_Game_Delta; }
float Real_Delta() { return s_Real_Delta; }
int64_t Frame_Count() { return s_Frames; }

void Advance_Clock(float real_seconds)
{
    s_Real_Delta = real_seconds;
    s_Game_Delta = real_seconds;
    s_Real += s_Real_Delta;
    s_Game += s_Game_Delta;
    ++s_Frames;
}

void Reset_Clock()
{
    s_Wall_Offset += s_Real; // a wall clock that was set goes on
    s_Game = s_Real = 0;
    s_Game_Delta = s_Real_Delta = 0;
    s_Frames = 0;
}

int64_t Wall_From_Date(int year, int month, int day, int hour, int minute, int second)
{
    using namespace std::chrono;
    auto date = sys_days{std::chrono::year{year} / month / day};
    return duration_cast<seconds>(date.time_since_epoch()).count() + hour * 3600 + minute * 60 + second;
}

int64_t Wall_Seconds()
{
    if (s_Wall_Is_Set) return int64_t(s_Wall_Offset + s_Real);
    std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    return now + local.tm_gmtoff;
}

void Set_Wall_Seconds(int64_t seconds)
{
    s_Wall_Is_Set = true;
    s_Wall_Offset = double(seconds) - s_Real;
}

void Use_Real_Wall_Clock() { s_Wall_Is_Set = false; }

void Seed_Random(uint64_t seed) { s_Random.seed(seed); }

int Random_Int(int from, int below) { return below <= from ? from : std::uniform_int_distribution<int>(from, below - 1)(s_Random); }

float Random_Float(float from, float to) { return from + (to - from) * std::uniform_real_distribution<float>(0, 1)(s_Random); }
