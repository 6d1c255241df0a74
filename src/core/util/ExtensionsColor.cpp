#include "core/util/ExtensionsColor.h"

#include <cmath>

std::string ExtensionsColor::ToHex(const Colour& colour)
{
    const auto roundDown = [](float part) { return std::floor(part * 255) / 255; };
    const Colour rounded{roundDown(colour.r), roundDown(colour.g), roundDown(colour.b)};
    return rounded.ToText().substr(0, std::string_view("#RRGGBB").size());
}
