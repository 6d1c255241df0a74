#pragma once

#include <numbers>
#include <span>

/// Ranges and curves.
namespace MathUtil
{
/// Takes a number from one range to the same place in another and keeps it there; 0 when the first range is empty.
float Remap(float number, float fromMin, float fromMax, float toMin, float toMax);

/// Scales numbers in place: the range from the least to the greatest of them and 0 becomes the one given, or 0 to 1.
std::span<float> Normalize(float min, float max, std::span<float> numbers);
inline std::span<float> Normalize(std::span<float> numbers)
{
    return Normalize(0, 1, numbers);
}

/// The point at `t`, from 0 to 1, of a curve that leaves its start towards the control point and reaches its end from
/// there.
template <class Point> Point Bezier2(const Point& start, const Point& control, const Point& end, float t)
{
    const float left = 1 - t;
    return left * left * start + 2 * t * left * control + t * t * end;
}

/// The point at `t`, from 0 to 1, of a curve with a control point for its start and one for its end.
template <class Point>
Point Bezier3(const Point& start, const Point& startControl, const Point& endControl, const Point& end, float t)
{
    const Point cubic = -start + 3.0f * (startControl - endControl) + end;
    const Point square = 3.0f * (start + endControl) - 6.0f * startControl;
    return ((cubic * t + square) * t + 3.0f * (startControl - start)) * t + start;
}
}

namespace MathHelper
{
/// A half and a quarter of a full turn, in radians.
constexpr float Pi = std::numbers::pi_v<float>;
constexpr float HalfPi = Pi / 2;

/// The number on the way from one to another; 0 is the first, 1 the second, and others lie beyond.
inline float Lerp(double from, double to, double step)
{
    return static_cast<float>((to - from) * step + from);
}
}
