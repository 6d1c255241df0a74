#pragma once

#include "engine/base/DateTime.h"
#include "web/cache/RecordMap.h"
#include "web/records/Crates.h"

/// The player's supply crates: one in each slot, and only one is unlocked at a time.
class CrateCache
{
public:
    static constexpr int32_t DAILY_CRATE_SLOT = 0;

    static RecordMap<&Models::InventoryCrate::SlotId> InventoryCrates;
    static inline DateTime LastFreeCrateIssued; ///< since when the player waits for the next daily crate

    /// Puts a crate that the player has earned into the first free slot; it is lost when there is none.
    static void AddInventorySupplyCrate(const std::string& crateId, const std::string& type);

    /// Begins to unlock the crate in a slot, if there is one.
    static void StartUnlockingCrate(int32_t slot);

    /// Whether a crate is being unlocked.
    static bool CrateUnlocking();

    /// Begins the wait for the next daily crate.
    static void ResetFreeCrateUnlockTime();

    /// What a crate holds and costs in a league, or null.
    static std::shared_ptr<Models::CrateLeague> GetCrateLeague(const Models::Crate& crate, std::string_view leagueId);
};
