#include "web/cache/CrateCache.h"

#include "core/text/GUIUtil.h"
#include "engine/base/Utf.h"
#include "web/cache/GameDataManager.h"
#include "web/cache/TimeDisplay.h"
#include "web/records/SharedRules.h"

RecordMap<&Models::InventoryCrate::SlotId> CrateCache::InventoryCrates;

void CrateCache::AddInventorySupplyCrate(const std::string& crateId, const std::string& type)
{
    auto crate = std::make_shared<Models::InventoryCrate>();
    crate->Id = crateId;
    crate->Type = type;
    crate->LeagueEarned = GUIUtil::FormatLeague(GameDataManager::GetLeagueName(GameDataManager::Profile()->League));
    crate->SlotId = DAILY_CRATE_SLOT + 1;
    while (crate->SlotId <= SharedRules::CRATE_SLOTS && !InventoryCrates.Add(crate))
        ++crate->SlotId;
}

void CrateCache::StartUnlockingCrate(int32_t slot)
{
    const auto crate = InventoryCrates.Find(slot);
    if (!crate)
        return;
    crate->IsUnlocking = true;
    crate->UnlockStartTime = GameDataManager::ServerNow();
}

bool CrateCache::CrateUnlocking()
{
    return std::ranges::any_of(InventoryCrates, [](const auto& entry) {
        const auto& [slot, crate] = entry;
        const auto type = GameDataManager::Crates.Find(crate->Type);
        return slot != DAILY_CRATE_SLOT && crate->IsUnlocking && type &&
               TimeDisplay::GetTimeLeft(crate->UnlockStartTime, type->UnlockSeconds) > 0;
    });
}

void CrateCache::ResetFreeCrateUnlockTime()
{
    LastFreeCrateIssued = GameDataManager::ServerNow();
}

std::shared_ptr<Models::CrateLeague> CrateCache::GetCrateLeague(const Models::Crate& crate, std::string_view leagueId)
{
    const auto key = GameDataManager::GetLeagueName(ToLower(leagueId));
    const auto found = std::ranges::find(crate.Leagues, key, &Models::CrateLeague::Key);
    return found != crate.Leagues.end() ? *found : nullptr;
}
