#include "profile/gains/MissedGains.h"

#include "engine/base/Clock.h"
#include "net/protocol/ScoreModels.h"
#include "profile/summary/MatchSummary.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebApi.h"

// In seconds.
static constexpr double LONGEST_MATCH = 900;
static constexpr double LOOK_INTERVAL = 10;

// On the engine's clock.
static double s_AwaitedUntil = 0;
static double s_NextLook = 0;

/// Every match that is booked brings experience, so as long as the books hold no more of it, there is nothing new.
static void Take(const Models::Player& booked)
{
    const auto& known = *GameDataManager::Profile();
    const int32_t xp = booked.Profile->Xp - known.Xp - GameDataManager::GainedExperience;
    if (booked.Profile->Id != known.Id || xp <= 0)
        return;
    s_AwaitedUntil = 0;
    const int32_t medals = booked.Profile->Medals - known.Medals - GameDataManager::GainedMedals;
    MatchSummary::RecordGains({.XPEarned = xp, .MedalsWon = medals});
    for (const auto& crate : booked.Inventory->Crates)
        if (crate->SlotId > GameDataManager::DAILY_CRATE_SLOT &&
            !GameDataManager::InventoryCrates.Contains(crate->SlotId))
        {
            GameDataManager::GainedCrateId = crate->Id.value_or("");
            GameDataManager::GainedCrateType = crate->Type.value_or("");
        }
}

void MissedGains::Await()
{
    s_AwaitedUntil = Clock::Seconds() + LONGEST_MATCH;
    s_NextLook = 0;
}

void MissedGains::Look()
{
    const double now = Clock::Seconds();
    if (now >= s_AwaitedUntil || now < s_NextLook || WebApi::IsChanging() || WebApi::IsInDoubt())
        return;
    s_NextLook = now + LOOK_INTERVAL;
    const auto onReply = [changes = WebApi::ChangeCount()](const auto& booked) {
        const bool isComplete = booked->Profile && booked->Inventory;
        if (isComplete && changes == WebApi::ChangeCount()) // what he does in the menus may bring experience, too
            Take(*booked);
    };
    WebClient::GetPlayer(GameDataManager::PlayerId, false, onReply);
}
