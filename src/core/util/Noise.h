#pragma once

/// Random numbers that change smoothly from place to place and never change with time.
namespace Noise
{
/// The number at a place, from about 0 to 1.
float GetNoise(double x, double y, double z);
}
