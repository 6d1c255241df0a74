#include "core/util/MathUtil.h"

#include <algorithm>

float MathUtil::Remap(float number, float fromMin, float fromMax, float toMin, float toMax)
{
    if (fromMax == fromMin)
        return 0;
    const float mapped = (number - fromMin) * (toMax - toMin) / (fromMax - fromMin) + toMin;
    return mapped < toMin ? toMin : std::min(mapped, toMax);
}

std::span<float> MathUtil::Normalize(float min, float max, std::span<float> numbers)
{
    float least = 0;
    float greatest = 0;
    for (const float number : numbers)
    {
        least = std::min(least, number);
        greatest = std::max(greatest, number);
    }
    const float range = greatest > least ? greatest - least : 1;
    for (float& number : numbers)
        number = (max - min) * ((number - least) / range) + min;
    return numbers;
}
