#include "economy/common/Prices.h"

#include "engine/ui/Label.h"
#include "web/cache/GameDataManager.h"

static constexpr float THORIUM_PER_CREDIT = 20;
static constexpr float SECONDS_PER_CREDIT = 600;
static constexpr Colour RED{0.94f, 0.24f, 0.2f};

int32_t Prices::OfThorium(int32_t thorium)
{
    return static_cast<int32_t>(std::ceil(static_cast<float>(thorium) / THORIUM_PER_CREDIT));
}

int32_t Prices::OfOpening(float secondsLeft)
{
    return static_cast<int32_t>(std::ceil(std::max(secondsLeft, 0.0f) / SECONDS_PER_CREDIT));
}

std::shared_ptr<Models::CrateLeague> Prices::TermsOf(const Models::Crate& crate)
{
    return GameDataManager::GetCrateLeague(crate, GameDataManager::GetLeagueName(GameDataManager::Profile()->League));
}

int32_t Prices::OfCrate(const Models::Crate& crate)
{
    const auto terms = TermsOf(crate);
    return terms ? terms->CreditPrice : NONE;
}

static int32_t PriceOfCard(const Models::CardShopCard& offer, int32_t boughtBefore)
{
    return std::max(offer.ThoriumCost, 1) * (boughtBefore + 1);
}

int32_t Prices::OfNextCard(const Models::CardShopCard& offer)
{
    return PriceOfCard(offer, offer.Quantity);
}

int32_t Prices::OfAllCards(const Models::CardShopCard& offer)
{
    int32_t sum = 0;
    for (int32_t bought = offer.Quantity; bought < offer.MaxQuantity; ++bought)
        sum += PriceOfCard(offer, bought);
    return sum;
}

static void Show(Label& label, int32_t price, int32_t balance, const Prices::Style& style)
{
    label.SetText(Format(style.Format, price));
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
