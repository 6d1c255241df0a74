#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/Task.h"

class ScrollView;

/// Moves a list up or down by itself, to one place at a time.
class AutoScroll
{
public:
    static constexpr float TOP = 1;

    /// Scrolls to a place from 0 at the bottom to 1 at the top, unless the list is on its way already.
    Task To(Ref<ScrollView> list, float place, float seconds);

private:
    bool m_AutoScrolling = false;
};
