#pragma once

#include <cmath>
#include <cstdint>

/// Angles in one byte, as rooms carry them: 255 steps make a full turn of 360 degrees.
namespace AngleConversion
{
/// The part of a full turn that an angle in degrees makes, from 0 up to but not including 1.
inline float Deg2Rad(float angle)
{
    constexpr float FULL_TURN = 360;
    return std::abs(std::fmod(std::fmod(angle, FULL_TURN) + FULL_TURN, FULL_TURN)) / FULL_TURN;
}

/// The last step that an angle in degrees has reached, from 0 to 254.
inline uint8_t Angle2Byte(float angle)
{
    return static_cast<uint8_t>(Deg2Rad(angle) * 255);
}

/// The angle of a step in degrees.
inline float Byte2Angle(uint8_t step)
{
    return static_cast<float>(step * 360) / 255;
}
}
