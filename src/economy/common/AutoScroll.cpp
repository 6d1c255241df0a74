/*
 * Scrolls a list over time, with a flag that turns away overlapping runs.
 */
#include "economy/common/AutoScroll.h"

#include "core/util/Over.h"
#include "engine/ui/ScrollView.h"

Task AutoScroll::To(Ref<ScrollView> list, float place, float seconds)
{
    if (std::exchange(m_AutoScrolling, true))
        co_return;

    // Starts from the present position each time: a share of 0.5 covers half of what remains.
    const auto step = [&](float share) { list->SetPosition({0, std::lerp(list->Position().y, place, share)}); };
    co_await Over(seconds, step);
    m_AutoScrolling = false;
}
