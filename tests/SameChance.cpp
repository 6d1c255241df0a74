#include "engine/base/Random.h"

#include <gtest/gtest.h>

/// Lets the game draw the same numbers in each run of a test; `--gtest_random_seed=N` gives it others.
class SameChance : public testing::Environment
{
    void SetUp() override { Random::Seed(GTEST_FLAG_GET(random_seed)); }
};

[[maybe_unused]] static const auto* const SAME_CHANCE = testing::AddGlobalTestEnvironment(new SameChance);
