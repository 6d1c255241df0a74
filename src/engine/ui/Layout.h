#pragma once

#include <cstdint>

/// Knows when the places and sizes of widgets have to be worked out again.
class Layout
{
public:
    /// Tells that something changed on which places and sizes depend.
    static void Invalidate();

    /// Differs from any earlier one once something changed, the hierarchy and the screen included.
    static uint64_t Version();
};
