#include "economy/crates/DailyCrateUIItem.h"

#include "economy/crates/CrateOpeningUIViewController.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Label.h"
#include "menus/reminders/NotificationsManager.h"
#include "web/cache/GameDataManager.h"
#include "web/cache/TimeDisplay.h"
#include "web/records/SharedRules.h"

static constexpr auto CRATE_TYPE = "free_crate";

void DailyCrateUIItem::Setup()
{
    const float left = TimeDisplay::GetTimeLeft(GameDataManager::LastFreeCrateIssued, SharedRules::SUPPLY_INTERVAL);
    if (const auto reminders = NotificationsManager::Instance(); reminders && left > 0)
        reminders->ScheduleFreeCrate(left);
    ShowComplete(false);
}

bool DailyCrateUIItem::IsComplete() const
{
    return m_CompleteState->IsActiveSelf();
}

void DailyCrateUIItem::ShowComplete(bool isComplete)
{
    m_InProgressState->SetActive(!isComplete);
    m_CompleteState->SetActive(isComplete);
}

void DailyCrateUIItem::OnUpdate()
{
    Component::OnUpdate();
    if (!m_InProgressState->IsActiveSelf())
        return;

    m_TimeLabel->SetText(
        TimeDisplay::GetTimeString(GameDataManager::LastFreeCrateIssued, SharedRules::SUPPLY_INTERVAL));
    ShowComplete(m_TimeLabel->Text().empty());
}

void DailyCrateUIItem::OnOpenCrate()
{
    if (!IsComplete())
        return;

    GameDataManager::ResetFreeCrateUnlockTime();
    ShowComplete(false);
    GameDataManager::InventoryCrates.Remove(GameDataManager::DAILY_CRATE_SLOT);
    CrateOpeningUIViewController::Instance()->TryOpenFreeCrate(CRATE_TYPE);
}

COMPONENT(DailyCrateUIItem)
