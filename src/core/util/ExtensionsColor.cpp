/*
 * Turns colours into hex digits for rich text, and reads them back from digits or from a table of
 * names.
 */
#include "core/util/ExtensionsColor.h"

#include "engine/base/Utf.h"

#include <cmath>

static constexpr std::pair<std::string_view, std::string_view> NAMES[] = {
    {"aqua", "#00FFFF"},    {"black", "#000000"},  {"blue", "#0000FF"},  {"brown", "#A52A2A"},  {"cyan", "#00FFFF"},
    {"fuchsia", "#FF00FF"}, {"green", "#008000"},  {"grey", "#808080"},  {"lime", "#00FF00"},   {"magenta", "#FF00FF"},
    {"maroon", "#800000"},  {"navy", "#000080"},   {"olive", "#808000"}, {"orange", "#FFA500"}, {"purple", "#800080"},
    {"red", "#FF0000"},     {"silver", "#C0C0C0"}, {"teal", "#008080"},  {"white", "#FFFFFF"},  {"yellow", "#FFFF00"}};

std::string ExtensionsColor::ToHex(const Colour& colour)
{
    const auto roundDown = [](float part) { return std::floor(part * 255) / 255; };
    const Colour rounded{roundDown(colour.r), roundDown(colour.g), roundDown(colour.b)};
    // Cuts after the blue digits, so that no opacity can follow them.
    return rounded.ToText().substr(0, std::string_view("#RRGGBB").size());
}

Colour ColorUtils::HexToColor(std::string_view text, const Colour& defaultColour)
{
    // Names match in any letter case: `RED` finds `red` and is parsed as `#FF0000`. A text that is
    // not listed goes to Parse unchanged, and the default serves only when Parse fails.
    const auto* named = std::ranges::find(NAMES, ToLower(text), [](const auto& entry) { return entry.first; });
    return Colour::Parse(named == std::end(NAMES) ? text : named->second).value_or(defaultColour);
}
