/*
 * Draws from one shared Mersenne Twister, which the shape methods advance through Range, so after
 * Seed the order of calls decides the results. SecretBytes takes its bytes from libsodium instead.
 */
#include "engine/base/Random.h"

#include <glm/geometric.hpp>
#include <random>
#include <sodium.h>

static std::mt19937& Generator()
{
    static std::mt19937 generator{std::random_device()()};
    return generator;
}

void Random::Seed(uint32_t seed)
{
    Generator().seed(seed);
}

int Random::Range(int first, int end)
{
    // The distribution includes both its limits, hence end - 1: Range(0, 3) gives 0, 1 or 2.
    return end <= first ? first : std::uniform_int_distribution(first, end - 1)(Generator());
}

float Random::Range(float least, float most)
{
    return least + (most - least) * std::uniform_real_distribution<float>()(Generator());
}

/// A point of the square or cube around the shape, drawn again until it lies inside.
template <class Point> static Point InUnitBall()
{
    while (true)
    {
        Point point;
        for (int i = 0; i < Point::length(); ++i)
            point[i] = Random::Range(-1.0f, 1.0f);
        // Compares the squared length: (0.9, 0.9) gives 1.62 and is drawn again.
        if (dot(point, point) <= 1)
            return point;
    }
}

glm::vec2 Random::InUnitCircle()
{
    return InUnitBall<glm::vec2>();
}

glm::vec3 Random::InUnitSphere()
{
    return InUnitBall<glm::vec3>();
}

std::vector<uint8_t> Random::SecretBytes(std::size_t count)
{
    // A repeated call returns 1, so only a negative result is a failure.
    if (sodium_init() < 0)
        throw InvalidOperation("The system gives no random bytes");
    std::vector<uint8_t> bytes(count);
    randombytes_buf(bytes.data(), bytes.size());
    return bytes;
}
