#pragma once

#include "engine/render/Colour.h"

#include <glm/common.hpp>
#include <glm/gtc/type_precision.hpp>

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

/// The same for a colour of four bytes.
inline glm::u8vec4 SetAlpha(const glm::u8vec4& colour, float alpha)
{
    return {colour.r, colour.g, colour.b, glm::round(glm::clamp(alpha, 0.0f, 1.0f) * 255)};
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
/// The colour that a text stands for, in digits or by one of the web's names; another one when it can't be read.
Colour HexToColor(std::string_view text, const Colour& defaultColour);
}
