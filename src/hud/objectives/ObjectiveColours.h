#pragma once

#include "core/settings/ObjectiveSettings.h"
#include "engine/base/Ref.h"

#include <vector>

class Graphic;

/// The widgets of a display that take the colours of its objective.
struct ObjectiveColours
{
    std::vector<Ref<Graphic>> Bases;
    std::vector<Ref<Graphic>> Highlights;

    /// Colours them all.
    void Show(ObjectiveMarkerType type) const;

    DESCRIBE(ObjectiveColours, Bases, Highlights)
};
