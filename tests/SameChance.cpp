#include "engine/base/Random.h"
#include "server/RandomNumber.h"

#include <gtest/gtest.h>

/// Lets the game and its services draw the same numbers in each run of a test; `--gtest_random_seed=N` gives others.
class SameChance : public testing::Environment
{
    void SetUp() override
    {
        Random::Seed(GTEST_FLAG_GET(random_seed));
        SeedRandomNumbers(GTEST_FLAG_GET(random_seed));
    }

    void TearDown() override
    {
        if (testing::UnitTest::GetInstance()->Failed())
            std::cout << "The same chance comes again with --gtest_random_seed=" << GTEST_FLAG_GET(random_seed) << '\n';
    }
};

[[maybe_unused]] static const auto* const SAME_CHANCE = testing::AddGlobalTestEnvironment(new SameChance);
