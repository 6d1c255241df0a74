#include "economy/common/Prices.h"

#include "core/text/GUIUtil.h"
#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"
#include "web/records/SharedRules.h"

static constexpr Colour RED{0.94f, 0.24f, 0.2f};

std::shared_ptr<Models::CrateLeague> Prices::TermsOf(const Models::Crate& crate)
{
    return GameDataManager::GetCrateLeague(crate, GameDataManager::GetLeagueName(GameDataManager::Profile()->League));
}

int32_t Prices::OfCrate(const Models::Crate& crate)
{
    const auto terms = TermsOf(crate);
    return terms ? terms->CreditPrice : NONE;
}

int32_t Prices::OfNextCard(const Models::CardShopCard& offer)
{
    return SharedRules::PriceOfCard(offer, offer.Quantity);
}

int32_t Prices::OfAllCards(const Models::CardShopCard& offer)
{
    int32_t sum = 0;
    for (int32_t bought = offer.Quantity; bought < offer.MaxQuantity; ++bought)
        sum += SharedRules::PriceOfCard(offer, bought);
    return sum;
}

static void Show(Label& label, int32_t price, int32_t balance, const Prices::Style& style)
{
    label.SetText(GUIUtil::FormatNumber(style.Format, price));
    label.SetTint(balance >= price ? style.Affordable : RED);
}

void Prices::ShowThorium(Label& label, int32_t price, const Style& style)
{
    Show(label, price, GameDataManager::Profile()->Balance, style);
}

void Prices::ShowCredits(Label& label, int32_t price, const Style& style)
{
    Show(label, price, GameDataManager::Profile()->CreditBalance, style);
}
