#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"
#include "web/records/SharedRules.h"

class Template;

/// A row of stars, of which those are filled that were earned.
class StarRatingUIItem : public Component
{
public:
    /// Shows so many stars out of a maximum.
    void SetRating(int rating, int maximum = SharedRules::MISSION_STARS);

    /// Removes all stars.
    void Clear();

    /// Adds a star at the end.
    void AddRating(bool isFilled);

    DESCRIBE_AFTER(Component, StarRatingUIItem, m_FilledStar, m_EmptyStar)

private:
    Asset<Template> m_FilledStar;
    Asset<Template> m_EmptyStar;
};
