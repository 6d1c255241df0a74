#pragma once

#include "engine/base/Errors.h"

#include <cstdint>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <iterator>
#include <vector>

/// Random numbers, all drawn from one generator by the main thread.
class Random
{
public:
    /// Starts the generator anew; the same seed gives the same numbers.
    static void Seed(uint32_t seed);

    /// A whole number from the first up to, but not including, the second; the first when nothing lies between.
    static int Range(int first, int end);

    /// A number between two others.
    static float Range(float least, float most);

    /// A point inside the circle with radius 1.
    static glm::vec2 InUnitCircle();

    /// A point inside the sphere with radius 1.
    static glm::vec3 InUnitSphere();

    /// One of the elements of a list; an empty one raises IndexOutOfRange.
    template <class List> static auto& Element(List& list)
    {
        const int count = static_cast<int>(std::size(list));
        if (count == 0)
            throw IndexOutOfRange("An empty list has no random element");
        return list[Range(0, count)];
    }

    /// Bytes that nobody can guess, for secrets and ids. The seed has no part in them.
    static std::vector<uint8_t> SecretBytes(std::size_t count);
};
