/*
 * Picks the colours for a rarity and loads pictures and models by building a resource path from a
 * folder and a name. Only item icons have a substitute when nothing is found; leagues and crates
 * hand on the empty result.
 */
#include "core/settings/ItemSettings.h"

#include "engine/base/Utf.h"
#include "engine/render/Texture.h"
#include "engine/scene/Template.h"
#include "engine/ui/Graphic.h"

static const std::string ICON_SPRITES_FOLDER = "UI/Items/";
static const std::string UNKNOWN_ICON_SPRITE_NAME = "unknown";
static const std::string LEAGUE_FOLDER = "UI/Leagues/";
static const std::string CRATE_FOLDER = "UI/Crates/";

RarityColours ItemSettings::ColoursOf(Rarity rarity) const
{
    if (const auto found = Colours.find(rarity); found != Colours.end())
        return found->second;
    // The table must hold an entry for None, or at() throws as soon as a rarity without its own
    // colours is asked for.
    const auto& plain = Colours.at(Rarity::None).Highlight;
    return {plain, plain, plain, plain};
}

void ItemSettings::ChangeColor(const Colour& colour, const std::vector<Ref<Graphic>>& graphics)
{
    for (const auto& graphic : graphics)
        graphic->SetTint(colour);
}

Asset<Texture> ItemSettings::GetIconSprite(const std::string& itemId)
{
    const auto icon = Resources::Load<Texture>(ICON_SPRITES_FOLDER + itemId);
    return icon ? icon : Resources::Load<Texture>(ICON_SPRITES_FOLDER + UNKNOWN_ICON_SPRITE_NAME);
}

Asset<Texture> ItemSettings::GetLeagueIconSprite(const std::string& leagueName)
{
    // League pictures need lower-case names: "Gold" loads "UI/Leagues/gold". Item ids and crate
    // types keep their case.
    return Resources::Load<Texture>(LEAGUE_FOLDER + ToLower(leagueName));
}

Asset<Template> ItemSettings::GetCratePrefab(const std::string& crateType)
{
    return Resources::Load<Template>(CRATE_FOLDER + crateType);
}
