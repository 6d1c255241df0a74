#pragma once

#include <cstdint>

/// A whole number by chance, from the least to the most, for any thread of the services.
int RandomNumber(int least, int most);

/// Begins the numbers anew; the same seed gives the same ones.
void SeedRandomNumbers(uint32_t seed);
