#pragma once

#include "engine/render/Colour.h"

#include <vector>

/// Colours at even steps from a start to an end.
using Gradient = std::vector<Colour>;

/// The colour at a fraction of the way; white when there are none.
Colour ColourAt(const Gradient& gradient, float fraction);

/// The same colours with their opacities multiplied.
Gradient Faded(Gradient gradient, float opacity);
