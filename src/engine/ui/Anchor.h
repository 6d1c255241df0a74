#pragma once

#include "engine/base/TypeMaker.h"

#include <glm/vec2.hpp>

/// The part of the outer rectangle that a rectangle keeps to, in fractions from the lower left corner.
struct Anchor
{
    glm::vec2 Min{0};
    glm::vec2 Max{1};

    /// The point in the middle of the part.
    glm::vec2 Centre() const { return (Min + Max) * 0.5f; }

    DESCRIBE(Anchor, Min, Max)
};

/// Data writes the usual ones as `fill`, `centre`, or a word for each direction that isn't centred: `left`, `right` or
/// `wide`, and `top`, `bottom` or `tall`.
template <> struct TextForm<Anchor>
{
    static bool Read(std::string_view text, Anchor& anchor);
};
