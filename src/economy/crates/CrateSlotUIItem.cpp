#include "economy/crates/CrateSlotUIItem.h"

#include "core/text/CatalogueTexts.h"
#include "core/text/GUIUtil.h"
#include "core/text/IconAtlas.h"
#include "core/text/LocalisationManager.h"
#include "economy/common/Prices.h"
#include "economy/crates/CrateInfoUIItem.h"
#include "economy/crates/CrateOpeningUIViewController.h"
#include "economy/crates/SupplyCrateDialogUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "menus/common/ShowOnly.h"
#include "menus/reminders/NotificationsManager.h"
#include "web/cache/GameDataManager.h"
#include "web/cache/TimeDisplay.h"
#include "web/records/SharedRules.h"

static constexpr int MINUTE = 60; ///< in seconds, as the next one is
static constexpr int HOUR = 3600;

void CrateSlotUIItem::Setup(std::shared_ptr<Models::InventoryCrate> inventoryCrate, bool available)
{
    const auto type = inventoryCrate ? GameDataManager::Crates.Find(inventoryCrate->Type) : nullptr;
    m_InventoryCrate = type ? std::move(inventoryCrate) : nullptr;
    m_Icon->SetEnabled(type != nullptr);
    m_CrateNameLabel->SetText("");
    if (!type)
        return ShowState(m_EmptySlot);

    m_CompleteTime = type->UnlockSeconds;
    const auto time = CrateInfoUIItem::TimeToUnlock(*type);
    m_OpeningTimeLabel->SetText(time);
    m_TimeLabel->SetText(time);
    m_Icon->SetPicture(IconAtlas::GetIcon(*type->Id));

    if (m_InventoryCrate->IsUnlocking)
    {
        ShowState(m_InProgressSlot);
        UpdateCountdown();
        if (const auto reminders = NotificationsManager::Instance(); reminders && IsUnlocking())
            reminders->ScheduleCrateOpening(type->Name.value_or(""), TimeLeft());
        return;
    }

    m_CrateNameLabel->SetText(CatalogueTexts::Name(type->Name));
    if (m_InventoryCrate->UnlockStartTime != DateTime())
        ShowState(m_CompleteSlot);
    else
        ShowState(available ? m_AvailableSlot : m_UnavailableSlot);
}

void CrateSlotUIItem::ShowState(const Ref<SceneObject>& state)
{
    ShowOnly(state, {m_EmptySlot, m_AvailableSlot, m_InProgressSlot, m_UnavailableSlot, m_CompleteSlot});
}

bool CrateSlotUIItem::IsUnlocking() const
{
    return m_InProgressSlot->IsActiveSelf();
}

bool CrateSlotUIItem::IsComplete() const
{
    return m_CompleteSlot->IsActiveSelf();
}

bool CrateSlotUIItem::IsDailyCrate() const
{
    return m_InventoryCrate && m_InventoryCrate->SlotId == GameDataManager::DAILY_CRATE_SLOT;
}

float CrateSlotUIItem::TimeLeft() const
{
    return TimeDisplay::GetTimeLeft(m_InventoryCrate->UnlockStartTime, m_CompleteTime);
}

void CrateSlotUIItem::OnUpdate()
{
    Component::OnUpdate();
    if (m_InventoryCrate && IsUnlocking())
        UpdateCountdown();
    else if (m_UnavailableSlot->IsActiveSelf() && !GameDataManager::CrateUnlocking())
        ShowState(m_AvailableSlot); // the other crate is ready
}

static std::string CountdownText(int seconds)
{
    const auto rest = Format("{0:00}", seconds % MINUTE);
    return seconds >= HOUR     ? GUIUtil::FormatTimeHM(seconds)
           : seconds >= MINUTE ? LocalisationManager::Get("global.time.m_s", seconds / MINUTE, rest)
                               : LocalisationManager::Get("global.time.s", rest);
}

void CrateSlotUIItem::UpdateCountdown()
{
    const float left = TimeLeft();
    if (left <= 0)
        return ShowState(m_CompleteSlot);

    m_Timer->SetText(CountdownText(static_cast<int>(left)));
    if (m_CreditCostLabel)
        Prices::ShowCredits(*m_CreditCostLabel, SharedRules::PriceOfOpening(left), Prices::BLACK);
}

void CrateSlotUIItem::OnClick()
{
    const auto crate = m_InventoryCrate; // the opening empties the slot
    if (!crate)
        return;

    if (IsComplete())
    {
        GameDataManager::InventoryCrates.Remove(crate->SlotId);
        CrateOpeningUIViewController::Instance()->TryOpenCrate(*crate->Type, crate->Id.value_or(""));
    }
    else if (!IsDailyCrate())
        SupplyCrateDialogUIViewController::Instance()->SetupInventoryCrate(crate);
}

COMPONENT(CrateSlotUIItem)
