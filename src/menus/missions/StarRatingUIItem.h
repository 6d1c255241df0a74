#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

class Template;

/// A row of stars, of which those are filled that were earned.
class StarRatingUIItem : public Component
{
public:
    static constexpr int MISSION_STARS = 3; ///< that each mission has

    /// Shows so many stars out of a maximum.
    void SetRating(int rating, int maximum = MISSION_STARS);

    /// Removes all stars.
    void Clear();

    /// Adds a star at the end.
    void AddRating(bool isFilled);

    DESCRIBE_AFTER(Component, StarRatingUIItem, m_FilledStar, m_EmptyStar)

private:
    Asset<Template> m_FilledStar;
    Asset<Template> m_EmptyStar;
};
