#pragma once

#include "economy/common/AutoScroll.h"
#include "engine/scene/Asset.h"
#include "ui/views/BaseUIViewController.h"

class InventoryCategoryUIItem;
class Label;
class Template;

/// The page of all that can be bought: cards that change every few hours, crates and thorium.
class MarketUIViewController : public BaseUIViewController<MarketUIViewController>
{
public:
    /// Shows what has changed in the offers, or in what the player has.
    void UpdateMarket();

    /// Asks the service for the offers of cards.
    void FetchOffers();

    /// Let the list glide to the crates, on which credits are spent, and to the thorium.
    void ScrollToCredits();
    void ScrollToThorium();

    DESCRIBE_AFTER(BaseUIViewController, MarketUIViewController, m_ScrollRect, m_AutoScrollTime, m_MarketSpecial,
                   m_CountdownLabel, m_CategoryPrefab, m_CardPrefab, m_CratePrefab, m_ThoriumPrefab)

private:
    void OnOpenStart() override;
    void OnCloseFinish() override;
    void OnUpdate() override;

    Ref<InventoryCategoryUIItem> AddCategory(std::string titleKey) const;
    void PopulateCards();
    void PopulateCrates();
    void PopulateThorium();
    void ShowCountdown();
    void ScrollTowards(const Ref<InventoryCategoryUIItem>& category);

    /// Closes the sheet on which cards are bought, which sends what was bought there.
    void CloseOffer();

    Ref<ScrollView> m_ScrollRect;
    float m_AutoScrollTime = 0.3f; ///< in seconds
    Ref<InventoryCategoryUIItem> m_MarketSpecial;
    Ref<Label> m_CountdownLabel; ///< to the next offers
    Asset<Template> m_CategoryPrefab;
    Asset<Template> m_CardPrefab;
    Asset<Template> m_CratePrefab;
    Asset<Template> m_ThoriumPrefab;

    bool m_Populated = false;
    double m_NextFetch = 0;           ///< when it may ask for new offers again, by Clock::Seconds
    float m_TimerUpdateFrequency = 0; ///< seconds since the countdown was written
    Ref<InventoryCategoryUIItem> m_CrateCategory;
    Ref<InventoryCategoryUIItem> m_ThoriumCategory;
    AutoScroll m_Scroll;
};
