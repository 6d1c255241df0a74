/*
 * Passes the content and colours of a card on to its labels and images. The name and rarity labels
 * are optional and are checked before use; the icon and highlight images are used unchecked and
 * have to be set.
 */
#include "economy/cards/CardBaseUIItem.h"

#include "core/settings/Settings.h"
#include "core/text/GUIUtil.h"
#include "core/text/IconAtlas.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

static constexpr Colour DIMMED{0.74f, 0.78f, 0.85f};

void CardBaseUIItem::SetName(std::string name)
{
    if (m_NameLabel)
        m_NameLabel->SetText(std::move(name));
}

void CardBaseUIItem::SetIcon(std::string_view name)
{
    m_IconImage->SetPicture(IconAtlas::GetIcon(name));
    // Undoes an earlier HideIcon.
    m_IconImage->SetEnabled(true);
}

void CardBaseUIItem::HideIcon()
{
    m_IconImage->SetEnabled(false);
}

void CardBaseUIItem::ShowRarity(bool isShown)
{
    if (m_RarityLabel)
        m_RarityLabel->Object().SetActive(isShown);
    m_HighlightImage->SetPicture(isShown ? m_RarityCardSprite : m_BasicCardSprite);
}

// SetColors writes to the same label, so a text of one's own has to be set after it.
void CardBaseUIItem::SetRarityLabel(std::string text)
{
    if (m_RarityLabel)
        m_RarityLabel->SetText(std::move(text));
}

void CardBaseUIItem::SetColors(Rarity rarity)
{
    // No rarity empties the label, but the colours for it are still applied below.
    SetRarityLabel(rarity == Rarity::None ? "" : GUIUtil::FormatRarity(rarity));

    const auto colours = Settings::Item()->ColoursOf(rarity);
    ItemSettings::ChangeColor(colours.Highlight, m_HighlightColored);
    ItemSettings::ChangeColor(colours.Background, m_BackgroundColored);
    ItemSettings::ChangeColor(colours.Text, m_TextColored);
    ItemSettings::ChangeColor(colours.TextBackground, m_TextBackgroundColored);
}

void CardBaseUIItem::SetMonochromeEnabled(bool isEnabled)
{
    m_IconImage->SetTint(isEnabled ? DIMMED : Colour());
}

COMPONENT(CardBaseUIItem)
