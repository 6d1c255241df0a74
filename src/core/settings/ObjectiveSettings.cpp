/*
 * Maps a marker type to its base and highlight colours in one switch, so that both getters agree
 * on each case.
 */
#include "core/settings/ObjectiveSettings.h"

static constexpr Colour RED{1, 0, 0, 1};

std::pair<Colour, Colour> ObjectiveSettings::ColoursOf(ObjectiveMarkerType type) const
{
    switch (type)
    {
    // Normal has no colours of its own and shares those of Locked.
    case ObjectiveMarkerType::Normal:
    case ObjectiveMarkerType::Locked:
        return {LockedBase, LockedHighlight};
    case ObjectiveMarkerType::Critical:
        return {CriticalBase, CriticalHighlight};
    case ObjectiveMarkerType::InProgress:
        return {InProgressBase, InProgressHighlight};
    case ObjectiveMarkerType::Interrupted:
        return {InterruptedBase, InterruptedHighlight};
    case ObjectiveMarkerType::Complete:
        return {CompleteBase, CompleteHighlight};
    // None ends up here, as does a value outside the enumeration.
    default:
        return {RED, RED};
    }
}
