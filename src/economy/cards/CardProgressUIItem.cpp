/*
 * Shows progress in cards and remembers how many are needed, so that the held number can change
 * alone.
 */
#include "economy/cards/CardProgressUIItem.h"

#include "economy/items/CardDescription.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "ui/widgets/ProgressUIItem.h"

void CardProgressUIItem::Show(const CardDescription& cards)
{
    // An item that isn't known shows neither group, unless it is a skin.
    m_ItemProgressGroup->SetActive(cards.IsKnown && !cards.IsSkin);
    m_SkinProgressGroup->SetActive(cards.IsSkin);
    // Only a skin that needs no cards loses its bar.
    m_Progress->Object().SetActive(!cards.IsSkin || cards.CardsNeeded > 0);
    m_LevelLabel->SetText(std::to_string(cards.Level));
    // Must precede SetHeld, which reads it.
    m_CardsNeeded = cards.CardsNeeded;
    SetHeld(cards.CardsHeld);
}

void CardProgressUIItem::SetHeld(int32_t cards)
{
    m_Progress->SetProgress(cards, m_CardsNeeded);
}

COMPONENT(CardProgressUIItem)
