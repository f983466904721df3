#include "engine/time/clock.h"

#include <gtest/gtest.h>

/// Every test draws the same random numbers, whichever ran before it.
struct Same_Numbers : testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo&) override { Seed_Random(1); }
};
static const bool s_Is_Listening = (testing::UnitTest::GetInstance()->listeners().Append(new Same_Numbers), true);
