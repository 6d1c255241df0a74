/*
 * Counts changes, so that widgets see by comparing numbers whether their own layout is out of
 * date.
 */
#include "engine/ui/Layout.h"

#include "engine/render/Screen.h"

// Begins at 1, so that a kept 0 counts as out of date.
static uint64_t s_Changes = 1;

void Layout::Invalidate()
{
    ++s_Changes;
}

uint64_t Layout::Version()
{
    static auto s_ScreenSize = Screen::Size;
    if (s_ScreenSize != Screen::Size)
    {
        s_ScreenSize = Screen::Size;
        Invalidate();
    }
    return s_Changes;
}
