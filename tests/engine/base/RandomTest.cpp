#include "engine/base/Random.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>
#include <set>

TEST(Random, StaysWithinItsBoundsAndReachesThem)
{
    Random::Seed(1);
    const std::vector letters{'a', 'b', 'c'};
    std::set<int> numbers;
    std::set<char> elements;
    for (int i = 0; i < 1000; ++i)
    {
        numbers.insert(Random::Range(-1, 2));
        elements.insert(Random::Element(letters));
        EXPECT_LE(glm::length(Random::InUnitCircle()), 1);
        EXPECT_LE(glm::length(Random::InUnitSphere()), 1);
        const float number = Random::Range(2.0f, 3.0f);
        EXPECT_TRUE(number >= 2 && number <= 3);
    }
    EXPECT_EQ(numbers, (std::set{-1, 0, 1}));
    EXPECT_EQ(elements.size(), 3u);
    EXPECT_EQ(Random::Range(5, 5), 5);
    std::vector<int> nothing;
    EXPECT_THROW(Random::Element(nothing), IndexOutOfRange);
}

TEST(Random, RepeatsWithItsSeedButSecretsDont)
{
    Random::Seed(7);
    const int number = Random::Range(0, 1'000'000);
    const auto secret = Random::SecretBytes(16);
    Random::Seed(7);
    EXPECT_EQ(Random::Range(0, 1'000'000), number);
    EXPECT_NE(Random::SecretBytes(16), secret);
    EXPECT_EQ(secret.size(), 16u);
}
