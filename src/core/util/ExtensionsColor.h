#pragma once

#include "engine/render/Colour.h"

/// Colours made from others.
namespace ExtensionsColor
{
/// The colour with other red, green and blue, or one value for all three.
inline Colour SetRGB(const Colour& colour, float red, float green, float blue)
{
    return {red, green, blue, colour.a};
}
inline Colour SetRGB(const Colour& colour, float value)
{
    return SetRGB(colour, value, value, value);
}

/// The colour with another opacity, from 0 to 1.
inline Colour SetAlpha(const Colour& colour, float alpha)
{
    return {colour.r, colour.g, colour.b, alpha};
}

/// The colour with another opacity, from 0 to 255.
inline Colour SetAlphaInt(const Colour& colour, int alpha)
{
    return SetAlpha(colour, static_cast<float>(alpha) / 255);
}

/// The same as SetAlpha: the colour's own opacity has no part in it. Colour::Faded multiplies the two.
inline Colour MultiplyAlpha(const Colour& colour, float alpha)
{
    return SetAlpha(colour, alpha);
}

/// The colour so many times as bright, with another opacity.
inline Colour SetIntensity(const Colour& colour, float intensity, float alpha)
{
    return {colour.r * intensity, colour.g * intensity, colour.b * intensity, alpha};
}

/// The colour as `#RRGGBB` for the tags of rich text, each part rounded down.
std::string ToHex(const Colour& colour);
}

namespace ColorUtils
{
/// The colour that a text stands for, or another one when it can't be read.
inline Colour HexToColor(std::string_view text, const Colour& defaultColour)
{
    return Colour::Parse(text).value_or(defaultColour);
}
}
