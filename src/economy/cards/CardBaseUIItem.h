#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/Component.h"
#include "web/records/RecordEnumerations.h"

class Graphic;
class Image;
class Label;

/// The card of an item or a skin: its name and picture, in the colours of its rarity.
class CardBaseUIItem : public Component
{
public:
    void SetName(std::string name);

    /// Shows the picture that the icon atlas has under a name.
    void SetIcon(std::string_view name);

    /// Shows the name of the rarity and the light that goes with it, or neither.
    void ShowRarity(bool isShown);

    /// Writes something else in the place of the rarity.
    void SetRarityLabel(std::string text);

    /// Takes on the name and the colours of a rarity.
    void SetColors(Rarity rarity);

    /// Dims the picture of what the player can't use yet.
    void SetMonochromeEnabled(bool isEnabled);

    /// Forgets what it shows.
    virtual void Clear() {}

    DESCRIBE_AFTER(Component, CardBaseUIItem, m_NameLabel, m_IconImage, m_RarityLabel, m_HighlightImage,
                   m_BasicCardSprite, m_RarityCardSprite, m_HighlightColored, m_BackgroundColored, m_TextColored,
                   m_TextBackgroundColored)

protected:
    /// Shows no picture until it gets the next one.
    void HideIcon();

private:
    Ref<Label> m_NameLabel; ///< may be missing, as the rarity's may
    Ref<Image> m_IconImage;
    Ref<Label> m_RarityLabel;
    Ref<Image> m_HighlightImage; ///< the light behind the picture
    Asset<Texture> m_BasicCardSprite;
    Asset<Texture> m_RarityCardSprite;
    std::vector<Ref<Graphic>> m_HighlightColored;
    std::vector<Ref<Graphic>> m_BackgroundColored;
    std::vector<Ref<Graphic>> m_TextColored;
    std::vector<Ref<Graphic>> m_TextBackgroundColored;
};
