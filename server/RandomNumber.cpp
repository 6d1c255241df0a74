#include "server/RandomNumber.h"

#include <mutex>
#include <random>

static std::mutex s_Mutex;
static std::mt19937 s_Numbers{std::random_device()()};

int RandomNumber(int least, int most)
{
    const std::lock_guard lock(s_Mutex);
    return std::uniform_int_distribution(least, most)(s_Numbers);
}

void SeedRandomNumbers(uint32_t seed)
{
    const std::lock_guard lock(s_Mutex);
    s_Numbers.seed(seed);
}
