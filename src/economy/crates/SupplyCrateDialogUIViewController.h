#pragma once

#include "ui/views/BaseUIViewController.h"
#include "web/records/Crates.h"

class CrateInfoUIItem;
class Label;

/// Describes a crate and offers what can be done with it: to unlock it, to open it now or once it is ready, or to buy
/// it. It comes back by itself when the crate that it showed last is unlocked.
class SupplyCrateDialogUIViewController : public BaseUIViewController<SupplyCrateDialogUIViewController>
{
public:
    /// Opens with a crate of the player's, unless the game doesn't know its type.
    void SetupInventoryCrate(std::shared_ptr<Models::InventoryCrate> inventoryCrate);

    /// Opens with a type of crates and its price in credits, unless it has none.
    void SetupMarket(const std::string& productId, int32_t cost);

    UIGroup Group() const override { return UIGroup::MainMenuModal; }
    bool IsRemembered() const override { return false; }

    DESCRIBE_AFTER(BaseUIViewController, SupplyCrateDialogUIViewController, m_Info, m_AvailableGroup, m_InProgressGroup,
                   m_TimerGroup, m_NoTimerGroup, m_CrateReadyGroup, m_MarketGroup, m_ProcessingGroup, m_TimeLeftLabel,
                   m_OpenNowCostLabel, m_PurchaseCostLabel, OnOpenCratePress, OnOpenCrateNow, OnOpenReadyCrate,
                   OnPurchase, OnClose)

private:
    void OnUpdate() override;
    void OnCloseFinish() override;

    void OpenGroup(const Ref<SceneObject>& group);

    /// The seconds until the player's crate could be opened.
    float TimeLeft() const;
    void UpdateUnlockingTimeNCost();

    /// Whether that crate is still in its slot.
    bool IsInSlot() const;

    /// Takes it out of there and forgets it; gives its id.
    std::string TakeCrate();

    void OnOpenCratePress();
    void OnOpenCrateNow();
    void OnOpenReadyCrate();
    void OnPurchase();
    void OnClose() { Close(); }

    Ref<CrateInfoUIItem> m_Info;
    Ref<SceneObject> m_AvailableGroup;
    Ref<SceneObject> m_InProgressGroup;
    Ref<SceneObject> m_TimerGroup;   ///< within that, for the crate that is being unlocked
    Ref<SceneObject> m_NoTimerGroup; ///< and for one that waits behind it
    Ref<SceneObject> m_CrateReadyGroup;
    Ref<SceneObject> m_MarketGroup;
    Ref<SceneObject> m_ProcessingGroup; ///< while the service is asked to begin the unlocking
    Ref<Label> m_TimeLeftLabel;
    Ref<Label> m_OpenNowCostLabel;
    Ref<Label> m_PurchaseCostLabel;

    std::shared_ptr<Models::Crate> m_BaseCrate;
    std::shared_ptr<Models::InventoryCrate> m_InventoryCrate; ///< null for one of the market
    int32_t m_Cost = 0;                                       ///< of that, in credits
};
