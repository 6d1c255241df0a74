#include "economy/crates/CrateReward.h"

#include "economy/items/CardDescription.h"
#include "web/cache/GameDataManager.h"

/// A list of cards in a crate.
struct CardList
{
    CardType Type;
    Models::ListOf<Models::InventoryCard> Models::CrateContents::*Cards;
    std::string_view LogName;
};

static constexpr CardList CARD_LISTS[] = {
    {CardType::Character, &Models::CrateContents::CharacterCards, "CHARACTER"},
    {CardType::CharacterSkin, &Models::CrateContents::CharacterSkinCards, "CHARACTER SKIN"},
    {CardType::Weapon, &Models::CrateContents::WeaponCards, "WEAPON"},
    {CardType::WeaponSkin, &Models::CrateContents::WeaponSkinCards, "WEAPON SKIN"},
};

std::deque<CrateReward> CrateReward::In(const Models::CrateContents& contents)
{
    std::deque<CrateReward> rewards;
    if (contents.Thorium > 0)
        rewards.push_back({Kinds::Thorium, contents.Thorium});
    if (contents.Credits > 0)
        rewards.push_back({Kinds::Credits, contents.Credits});
    for (const auto& list : CARD_LISTS)
        for (const auto& card : contents.*list.Cards)
            rewards.push_back(
                {Kinds::Cards, card->Quantity, list.Type, card->Id.value_or(""), card->Rarity.value_or("")});
    return rewards;
}

static int32_t& BalanceOf(CrateReward::Kinds currency)
{
    auto& profile = *GameDataManager::Profile();
    return currency == CrateReward::Kinds::Thorium ? profile.Balance : profile.CreditBalance;
}

int32_t CrateReward::Held() const
{
    return Kind == Kinds::Cards ? GameDataManager::GetCardQuantity(CardId, CardType) : BalanceOf(Kind);
}

bool CrateReward::Credit() const
{
    if (Kind != Kinds::Cards)
    {
        BalanceOf(Kind) += Quantity;
        return false;
    }

    const bool isFirst = Held() == 0;
    if (!CardDescription::Of(CardType, CardId).IsKnown)
    {
        Log::Warning(
            Format("Cannot find {0}: {1}", std::ranges::find(CARD_LISTS, CardType, &CardList::Type)->LogName, CardId));
        return isFirst;
    }
    const bool isNewItem = GrantCards(CardType, CardId, Quantity);
    return IsSkinCard(CardType) ? isFirst : isNewItem;
}
