#include "economy/crates/SupplyCrateDialogUIViewController.h"

#include "core/reports/StatsManager.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "economy/common/Prices.h"
#include "economy/crates/CrateInfoUIItem.h"
#include "economy/crates/CrateOpeningUIViewController.h"
#include "economy/store/StoreManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/common/ShowOnly.h"
#include "menus/dock/MainMenuUIVIewController.h"
#include "menus/reminders/NotificationsManager.h"
#include "web/cache/GameDataManager.h"
#include "web/cache/TimeDisplay.h"
#include "web/client/WebClient.h"
#include "web/client/WebRequestError.h"
#include "web/records/SharedRules.h"

static void UpdateCrateSlots()
{
    if (const auto home = MainMenuUIVIewController::Instance())
        home->UpdateCrateSlots();
}

void SupplyCrateDialogUIViewController::SetupInventoryCrate(std::shared_ptr<Models::InventoryCrate> inventoryCrate)
{
    m_BaseCrate = GameDataManager::Crates.Find(inventoryCrate->Type);
    m_InventoryCrate = m_BaseCrate ? inventoryCrate : nullptr;
    if (!m_BaseCrate)
        return Log::Warning(Format("[Crate] Could not find crate '{0}'", inventoryCrate->Type));

    if (inventoryCrate->IsUnlocking && TimeLeft() <= 0)
        OpenGroup(m_CrateReadyGroup);
    else
        OpenGroup(GameDataManager::CrateUnlocking() ? m_InProgressGroup : m_AvailableGroup);
    m_TimerGroup->SetActive(inventoryCrate->IsUnlocking);
    m_NoTimerGroup->SetActive(!inventoryCrate->IsUnlocking);
    UpdateUnlockingTimeNCost();

    m_Info->SetupCrateInfo(*m_BaseCrate, inventoryCrate->LeagueEarned.value_or(""));
    Open();
}

void SupplyCrateDialogUIViewController::SetupMarket(const std::string& productId, int32_t cost)
{
    const auto crate = GameDataManager::Crates.At(productId);
    const auto league = GameDataManager::GetLeagueName(GameDataManager::Profile()->League);
    if (cost == Prices::NONE)
        return Log::Warning(Format("[Crate] Missing League {0} from crate {1}", league, productId));

    m_BaseCrate = crate;
    m_InventoryCrate = nullptr;
    m_Cost = cost;
    Prices::ShowCredits(*m_PurchaseCostLabel, cost, Prices::BLACK);
    m_Info->SetupCrateInfo(*crate, league);
    OpenGroup(m_MarketGroup);
    Open();
}

void SupplyCrateDialogUIViewController::OpenGroup(const Ref<SceneObject>& group)
{
    ShowOnly(group, {m_AvailableGroup, m_InProgressGroup, m_CrateReadyGroup, m_MarketGroup, m_ProcessingGroup});
}

float SupplyCrateDialogUIViewController::TimeLeft() const
{
    const float seconds = m_BaseCrate->UnlockSeconds;
    return m_InventoryCrate->IsUnlocking ? TimeDisplay::GetTimeLeft(m_InventoryCrate->UnlockStartTime, seconds)
                                         : seconds;
}

void SupplyCrateDialogUIViewController::UpdateUnlockingTimeNCost()
{
    const float left = std::max(TimeLeft(), 0.0f);
    m_TimeLeftLabel->SetText(TimeDisplay::ParseTimeString(left));
    Prices::ShowCredits(*m_OpenNowCostLabel, SharedRules::PriceOfOpening(left), Prices::BLACK);
}

bool SupplyCrateDialogUIViewController::IsInSlot() const
{
    const auto held = m_InventoryCrate ? GameDataManager::InventoryCrates.Find(m_InventoryCrate->SlotId) : nullptr;
    return held && held->Id == m_InventoryCrate->Id;
}

std::string SupplyCrateDialogUIViewController::TakeCrate()
{
    const auto crate = std::exchange(m_InventoryCrate, nullptr);
    GameDataManager::InventoryCrates.Remove(crate->SlotId);
    return crate->Id.value_or("");
}

void SupplyCrateDialogUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    if (!IsInSlot() || !m_InventoryCrate->IsUnlocking)
        return;

    if (TimeLeft() <= 0 && !m_CrateReadyGroup->IsActiveSelf())
        SetupInventoryCrate(m_InventoryCrate);
    else if (IsShown())
        UpdateUnlockingTimeNCost();
}

void SupplyCrateDialogUIViewController::OnCloseFinish()
{
    BaseUIViewController::OnCloseFinish();
    m_Info->Clear();
}

void SupplyCrateDialogUIViewController::OnOpenCratePress()
{
    const auto onStarted = [dialog = Ref(this), crate = m_InventoryCrate] {
        if (dialog && dialog->m_InventoryCrate == crate)
            dialog->Close();
        UpdateCrateSlots();
        Notices::Toast(LocalisationManager::Get("window.crate_opening.notif_unlocking.title"),
                       LocalisationManager::Get("window.crate_opening.notif_unlocking.message"));
    };
    const auto onRefused = [dialog = Ref(this), crate = m_InventoryCrate](const WebRequestError& error) {
        Log::Error(error.ToString());
        Notices::Popup(error.Explain(LocalisationManager::Get("window.crate_opening.error_unlocking")));
        if (dialog && dialog->m_InventoryCrate == crate)
            dialog->OpenGroup(dialog->m_AvailableGroup);
    };
    const auto onReply = [onStarted, slot = m_InventoryCrate->SlotId](const std::string&) {
        GameDataManager::StartUnlockingCrate(slot);
        onStarted();
    };
    const auto isStarted = [crate = m_InventoryCrate] {
        const auto held = GameDataManager::InventoryCrates.Find(crate->SlotId);
        return held && held->Id == crate->Id && held->IsUnlocking;
    };
    OpenGroup(m_ProcessingGroup);
    WebClient::StartOpenCrate(GameDataManager::PlayerId, m_InventoryCrate->Id.value_or(""), onReply,
                              UnlessMade(isStarted, onStarted, onRefused));
}

void SupplyCrateDialogUIViewController::OnOpenCrateNow()
{
    if (!IsInSlot())
        return;
    auto& credits = GameDataManager::Profile()->CreditBalance;
    const int32_t price = SharedRules::PriceOfOpening(TimeLeft());
    if (credits < price)
        return Notices::OfferCredits(price);

    credits -= price;
    Notices::ShowBalances();
    if (const auto reminders = NotificationsManager::Instance(); reminders && m_InventoryCrate->IsUnlocking)
        reminders->RemoveCrateOpening(m_BaseCrate->Name.value_or(""));
    Close();
    CrateOpeningUIViewController::Instance()->BuyOpenCrate(*m_BaseCrate->Id, TakeCrate(), UpdateCrateSlots);
}

void SupplyCrateDialogUIViewController::OnOpenReadyCrate()
{
    if (!IsInSlot() || !m_InventoryCrate->IsUnlocking || TimeLeft() > 0)
        return;

    CrateOpeningUIViewController::Instance()->TryOpenCrate(*m_BaseCrate->Id, TakeCrate());
    Close({}, true);
}

void SupplyCrateDialogUIViewController::OnPurchase()
{
    const auto onBought = [dialog = Ref(this), type = *m_BaseCrate->Id, cost = m_Cost](const std::string& crateId) {
        StatsManager::Instance.Economy.SinkCurrency(StatsModuleEconomy::Currencies::Credits, cost,
                                                    StatsModuleEconomy::EventType::CratePurchase, type);
        if (dialog)
            dialog->Close();
        if (const auto opening = CrateOpeningUIViewController::Instance())
            return opening->TryOpenCrate(type, crateId);
        // A match has begun. The landing page opens what it finds in this slot.
        GameDataManager::InventoryCrates.Add(std::make_shared<Models::InventoryCrate>(
            crateId, false, "", SharedRules::BOUGHT_CRATE_SLOT, DateTime(), type));
    };
    const auto onFailed = [](const WebRequestError& error) {
        Log::Warning(Format("Crate opening error: {0}", error.ToString()));
        Notices::ToastError(error.Explain(LocalisationManager::Get("window.crate_opening.error_opening")));
    };
    if (!StoreManager::Instance()->PurchaseSupplyCrate(*m_BaseCrate->Id, m_Cost, onBought, onFailed)->IsInProgress())
        return Notices::OfferCredits(m_Cost);

    Notices::ShowBalances();
    Notices::BeginWait("iap.status.purchase_initiated_please_wait");
}

COMPONENT(SupplyCrateDialogUIViewController)
