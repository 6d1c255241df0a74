#pragma once

#include "engine/base/Describe.h"

#include <optional>
#include <string>
#include <string_view>

/// A colour and its opacity, each part from 0 to 1.
struct Colour
{
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    /// Reads `#RRGGBB`, `#RRGGBBAA`, or a name of the palette that ships as the settings asset `Palette`.
    static std::optional<Colour> Parse(std::string_view text);

    /// The colour as `#RRGGBBAA`.
    std::string ToText() const;

    /// The same colour with its opacity multiplied.
    Colour Faded(float opacity) const { return {r, g, b, a * opacity}; }

    /// This colour seen through another one.
    Colour operator*(const Colour& other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }

    bool operator==(const Colour&) const = default;

    DESCRIBE(Colour, r, g, b, a)
};
