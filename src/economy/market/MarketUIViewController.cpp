#include "economy/market/MarketUIViewController.h"

#include "economy/common/Prices.h"
#include "economy/inventory/InventoryCategoryUIItem.h"
#include "economy/market/MarketBuyConfirmationUIViewController.h"
#include "economy/market/MarketCardUIItem.h"
#include "economy/market/MarketSupplyCrateUIItem.h"
#include "economy/market/MarketThoriumUIItem.h"
#include "economy/store/StoreManager.h"
#include "engine/base/Clock.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Time.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rect.h"
#include "engine/ui/ScrollView.h"
#include "menus/common/WhileAlive.h"
#include "web/cache/GameDataManager.h"
#include "web/cache/TimeDisplay.h"
#include "web/records/SharedRules.h"

static constexpr float COUNTDOWN_STEP = 1; ///< in seconds, as the next one is
static constexpr float CLOSING_TIME = 5;   ///< before the offers end, for the service to hear of what was bought
static constexpr double FETCH_PAUSE = 30;  ///< longer than a request can take

void MarketUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    ShowCountdown();
    if (std::exchange(m_Populated, true))
        return UpdateMarket();

    PopulateCards();
    PopulateCrates();
    PopulateThorium();
}

void MarketUIViewController::OnCloseFinish()
{
    BaseUIViewController::OnCloseFinish();
    m_ScrollRect->SetPosition({0, AutoScroll::TOP});
}

void MarketUIViewController::UpdateMarket()
{
    for (const auto& tile : Object().GetAllBelow<MarketCardUIItem>(Which::All))
        tile->UpdateSetup();
    for (const auto& tile : Object().GetAllBelow<MarketSupplyCrateUIItem>(Which::All))
        tile->UpdateItem();
    for (const auto& tile : Object().GetAllBelow<MarketThoriumUIItem>(Which::All))
        tile->UpdateItem();
}

Ref<InventoryCategoryUIItem> MarketUIViewController::AddCategory(std::string titleKey) const
{
    return InventoryCategoryUIItem::Make(*m_CategoryPrefab, &m_ScrollRect->Content()->Object(), std::move(titleKey));
}

static CardType SkinTypeOf(const Models::CardShopCard& offer)
{
    return offer.SkinType == "weapon_skin" ? CardType::WeaponSkin : CardType::CharacterSkin;
}

void MarketUIViewController::PopulateCards()
{
    const auto add = [&](const std::shared_ptr<Models::CardShopCard>& offer, CardType type) {
        if (!Models::IsEmpty(offer->Id))
            m_MarketSpecial->NextTile(*m_CardPrefab).Get<MarketCardUIItem>()->Setup(offer, type);
    };

    m_MarketSpecial->HideTiles();
    const auto shop = GameDataManager::CardShop;
    if (!shop)
        return;
    if (const auto offer = shop->CharacterCardSlot)
        add(offer, Models::IsEmpty(offer->SkinType) ? CardType::Character : SkinTypeOf(*offer));
    if (const auto offer = shop->WeaponCardSlot)
        add(offer, CardType::Weapon);
    if (const auto offer = shop->SkinCardSlot)
        add(offer, SkinTypeOf(*offer));
}

/// The records of a list, in the order of a number that each has.
static auto SortedBy(const auto& records, const auto& key)
{
    std::vector<std::remove_cvref_t<decltype(records.begin()->second)>> sorted;
    for (const auto& [id, record] : records)
        sorted.push_back(record);
    std::ranges::stable_sort(sorted, {}, key);
    return sorted;
}

void MarketUIViewController::PopulateCrates()
{
    const auto worth = [](const auto& crate) {
        const auto terms = Prices::TermsOf(*crate);
        return terms ? static_cast<float>(terms->CreditPrice) : crate->UnlockSeconds;
    };
    m_CrateCategory = AddCategory("mainmenu.market.crates");
    for (const auto& crate : SortedBy(GameDataManager::Crates, worth))
        if (crate->IsForSale)
            m_CrateCategory->NextTile(*m_CratePrefab).Get<MarketSupplyCrateUIItem>()->Setup(crate);
}

void MarketUIViewController::PopulateThorium()
{
    m_ThoriumCategory = AddCategory("mainmenu.market.thorium");
    Rect::Of(m_ThoriumCategory->Object()).SetPivot({0.5f, 0}); // scrolling aims at the pivot
    for (const auto& pack : SortedBy(GameDataManager::ThoriumPacks, &Models::ThoriumPackage::CreditCost))
        m_ThoriumCategory->NextTile(*m_ThoriumPrefab).Get<MarketThoriumUIItem>()->Setup(pack);
}

static DateTime LastRefreshed()
{
    return GameDataManager::CardShop ? GameDataManager::CardShop->LastRefreshed : DateTime();
}

void MarketUIViewController::ShowCountdown()
{
    m_CountdownLabel->SetText(TimeDisplay::GetTimeString(LastRefreshed(), SharedRules::SHOP_UPDATE_INTERVAL));
}

void MarketUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    if (!IsViewEnabled() || (m_TimerUpdateFrequency += Time::Delta) < COUNTDOWN_STEP)
        return;

    m_TimerUpdateFrequency = 0;
    ShowCountdown();
    const float left = TimeDisplay::GetTimeLeft(LastRefreshed(), SharedRules::SHOP_UPDATE_INTERVAL);
    if (left <= CLOSING_TIME)
        CloseOffer();
    if (left <= 0 && Clock::Seconds() >= m_NextFetch)
    {
        m_NextFetch = Clock::Seconds() + FETCH_PAUSE;
        FetchOffers();
    }
}

void MarketUIViewController::FetchOffers()
{
    StoreManager::Instance()->UpdateMarket(WhileAlive(this, &MarketUIViewController::PopulateCards));
}

void MarketUIViewController::CloseOffer()
{
    if (const auto confirmation = MarketBuyConfirmationUIViewController::Instance();
        confirmation->IsViewEnabled() && confirmation->IsCard())
        confirmation->Close();
}

void MarketUIViewController::ScrollToCredits()
{
    ScrollTowards(m_CrateCategory);
}

void MarketUIViewController::ScrollToThorium()
{
    ScrollTowards(m_ThoriumCategory);
}

void MarketUIViewController::ScrollTowards(const Ref<InventoryCategoryUIItem>& category)
{
    if (!category)
        return;

    const float share = Rect::Of(category->Object()).Position().y / m_ScrollRect->Content()->Size().y;
    StartTask(m_Scroll.To(m_ScrollRect, AutoScroll::TOP - std::abs(share), m_AutoScrollTime));
}

COMPONENT(MarketUIViewController)
