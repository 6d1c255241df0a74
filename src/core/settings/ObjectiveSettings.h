#pragma once

#include "engine/base/Enumeration.h"
#include "engine/render/Colour.h"
#include "engine/scene/Asset.h"

class Texture;

/// How an objective stands.
enum class ObjectiveMarkerType
{
    None,
    Normal,
    Critical,
    Locked,
    InProgress,
    Interrupted,
    Complete
};
ENUMERATION(ObjectiveMarkerType, None, Normal, Critical, Locked, InProgress, Interrupted, Complete)

/// The icons and colours of all that shows objectives.
struct ObjectiveSettings
{
    Asset<Texture> General, Knockdown, FuelRod, FuelInTransit, FuelGenerator;
    Colour LockedBase, InProgressBase, InterruptedBase, CompleteBase, CriticalBase;
    Colour LockedHighlight, InProgressHighlight, InterruptedHighlight, CompleteHighlight, CriticalHighlight;

    /// The colour of the ground, and that of the signs on it; pure red for a type that has none.
    Colour GetBaseColor(ObjectiveMarkerType type) const { return ColoursOf(type).first; }
    Colour GetHighlightColor(ObjectiveMarkerType type) const { return ColoursOf(type).second; }

    DESCRIBE(ObjectiveSettings, General, Knockdown, FuelRod, FuelInTransit, FuelGenerator, LockedBase, InProgressBase,
             InterruptedBase, CompleteBase, CriticalBase, LockedHighlight, InProgressHighlight, InterruptedHighlight,
             CompleteHighlight, CriticalHighlight)

private:
    std::pair<Colour, Colour> ColoursOf(ObjectiveMarkerType type) const;
};
