#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Asset.h"
#include "web/records/RecordEnumerations.h"

#include <map>
#include <vector>

class Graphic;
class Template;
class Texture;

/// The colours of a card that show how rare its item is.
struct RarityColours
{
    Colour Highlight;
    Colour Background;
    Colour Text;
    Colour TextBackground;

    DESCRIBE(RarityColours, Highlight, Background, Text, TextBackground)
};

/// How items look in lists and on cards.
struct ItemSettings
{
    std::map<Rarity, RarityColours> Colours; ///< use ColoursOf, which knows them all

    /// The colours of a rarity; one without its own has the highlight of None for all of them.
    RarityColours ColoursOf(Rarity rarity) const;

    /// Gives graphics a colour.
    static void ChangeColor(const Colour& colour, const std::vector<Ref<Graphic>>& graphics);

    /// The picture of an item, or the one for unknown items.
    static Asset<Texture> GetIconSprite(const std::string& itemId);

    /// The picture of a league, if there is one.
    static Asset<Texture> GetLeagueIconSprite(const std::string& leagueName);

    /// The model of a type of crates, if there is one.
    static Asset<Template> GetCratePrefab(const std::string& crateType);

    DESCRIBE(ItemSettings, Colours)
};
