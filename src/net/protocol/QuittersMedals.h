#pragma once

#include <cstdint>

/// What it costs to quit a match among strangers before it is decided.
inline constexpr int32_t QUITTERS_MEDALS = -20;
