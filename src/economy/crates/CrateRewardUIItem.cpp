#include "economy/crates/CrateRewardUIItem.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "economy/cards/CardBaseUIItem.h"
#include "economy/cards/CardProgressUIItem.h"
#include "economy/items/CardDescription.h"
#include "engine/base/Utf.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

/// How a currency looks on a card.
struct ResourceLook
{
    std::string_view NameKey;
    std::string_view TextKey;
    std::string_view Picture;
    Rarity Colours;
};

static constexpr ResourceLook THORIUM{"global.resource.thorium", "window.crate_opening.resource_thorium",
                                      "thorium_small", Rarity::Common};
static constexpr ResourceLook CREDITS{"global.resource.credit", "window.crate_opening.resource_credit", "credits",
                                      Rarity::Legendary};

void CrateRewardUIItem::Show(const CrateReward& reward, bool isNew)
{
    const bool isCards = reward.Kind == CrateReward::Kinds::Cards;
    m_ResourceGroup->SetActive(!isCards);
    m_ItemGroup->SetActive(isCards);
    m_NewMarker->SetActive(isNew);
    isCards ? ShowCards(reward) : ShowResource(reward);
}

void CrateRewardUIItem::ShowResource(const CrateReward& reward)
{
    const bool isThorium = reward.Kind == CrateReward::Kinds::Thorium;
    const auto& look = isThorium ? THORIUM : CREDITS;
    m_NameLabel->SetText(LocalisationManager::Get("window.crate_opening.resource"));
    m_TypeLabel->SetText(LocalisationManager::Get(look.NameKey));
    m_ResourceLabel->SetText(LocalisationManager::Get(look.TextKey));
    m_ResourceIcon->SetPicture(isThorium ? m_ThoriumIcon : m_CreditIcon);
    m_CountLabel->SetText(Format("+{0}", reward.Quantity));
    m_RarityLabel->SetText("");
    m_Card->SetIcon(look.Picture);
    m_Card->SetColors(look.Colours);
    m_Card->ShowRarity(false);
}

void CrateRewardUIItem::ShowCards(const CrateReward& reward)
{
    const auto cards = CardDescription::Of(reward.CardType, reward.CardId);
    m_NameLabel->SetText(cards.ItemName);
    m_TypeLabel->SetText(cards.TypeText);
    m_CountLabel->SetText(Format("{0}x", reward.Quantity));
    m_RarityLabel->SetText(ToUpper(GUIUtil::FormatRarity(reward.Rarity)));
    m_Card->SetIcon(reward.CardId);
    m_Card->SetColors(cards.Rarity);
    m_Card->ShowRarity(cards.Rarity != Rarity::None);
    m_ItemProgress->Show(cards);
}

void CrateRewardUIItem::SetHeld(int32_t held)
{
    if (m_ItemGroup->IsActiveSelf())
        m_ItemProgress->SetHeld(held);
    else
        m_BalanceLabel->SetText(std::to_string(held));
}

COMPONENT(CrateRewardUIItem)
