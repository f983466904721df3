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

void Advance_Clock(float real_seconds, bool is_game_resting)
{
    s_Real_Delta = real_seconds;
    s_Game_Delta = is_game_resting ? 0 : real_seconds;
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

/// What the wall clock here shows at a moment of the one clock of the world.
static int64_t To_Wall(std::time_t world)
{
    std::tm local{};
    localtime_r(&world, &local);
    return world + local.tm_gmtoff;
}

static int64_t To_World(std::time_t wall)
{
    std::tm date{};
    gmtime_r(&wall, &date);
    date.tm_isdst = -1;
    return std::mktime(&date);
}

int64_t Wall_Seconds() { return s_Wall_Is_Set ? int64_t(s_Wall_Offset + s_Real) : To_Wall(std::time(nullptr)); }
int64_t Seconds_Until(int64_t wall) { return To_World(wall) - To_World(Wall_Seconds()); }
int64_t Wall_After(int64_t seconds) { return To_Wall(To_World(Wall_Seconds()) + seconds); }

void Set_Wall_Seconds(int64_t seconds)
{
    s_Wall_Is_Set = true;
    s_Wall_Offset = double(seconds) - s_Real;
}

void Use_Real_Wall_Clock() { s_Wall_Is_Set = false; }

void Seed_Random(uint64_t seed) { s_Random.seed(seed); }

int Random_Int(int from, int below) { return below <= from ? from : std::uniform_int_distribution<int>(from, below - 1)(s_Random); }

float Random_Float(float from, float to) { return from + (to - from) * std::uniform_real_distribution<float>(0, 1)(s_Random); }
