/*
 * Builds a row of stars from two templates, made anew for each rating.
 */
#include "menus/missions/StarRatingUIItem.h"

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

void StarRatingUIItem::SetRating(int rating, int maximum)
{
    Clear();
    // Stars count from 0, so 2 of 3 gives filled, filled, empty.
    for (int star = 0; star < maximum; ++star)
        AddRating(star < rating);
}

void StarRatingUIItem::Clear()
{
    for (const auto& star : Object().Children())
        star->Destroy();
}

void StarRatingUIItem::AddRating(bool isFilled)
{
    (isFilled ? m_FilledStar : m_EmptyStar)->Instantiate(&Object());
}

COMPONENT(StarRatingUIItem)
