#include "engine/world/Gradient.h"

Colour ColourAt(const Gradient& gradient, float fraction)
{
    if (gradient.empty())
        return {};
    const std::size_t last = gradient.size() - 1;
    const float place = fraction > 0 ? std::min(fraction, 1.0f) * static_cast<float>(last) : 0;
    const auto index = static_cast<std::size_t>(place);
    const auto& from = gradient[index];
    const auto& to = gradient[std::min(index + 1, last)];
    const auto mix = [&](float Colour::*part) { return std::lerp(from.*part, to.*part, place - std::floor(place)); };
    return {mix(&Colour::r), mix(&Colour::g), mix(&Colour::b), mix(&Colour::a)};
}

Gradient Faded(Gradient gradient, float opacity)
{
    for (auto& colour : gradient)
        colour = colour.Faded(opacity);
    return gradient;
}
