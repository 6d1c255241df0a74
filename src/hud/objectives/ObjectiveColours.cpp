/*
 * Tints two groups of widgets with the colours that the settings hold for an objective type.
 */
#include "hud/objectives/ObjectiveColours.h"

#include "core/settings/Settings.h"
#include "engine/ui/Graphic.h"

void ObjectiveColours::Show(ObjectiveMarkerType type) const
{
    const auto& settings = *Settings::Objective();
    for (const auto& widget : Bases)
        widget->SetTint(settings.GetBaseColor(type));
    // Comes second, so a widget in both lists ends with the highlight colour.
    for (const auto& widget : Highlights)
        widget->SetTint(settings.GetHighlightColor(type));
}
