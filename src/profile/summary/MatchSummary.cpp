#include "profile/summary/MatchSummary.h"

#include "combat/objectives/FuelContainer.h"
#include "core/flow/GameManager.h"
#include "core/sound/AudioManager.h"
#include "engine/device/Device.h"
#include "engine/ui/Label.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"
#include "profile/gains/CountUp.h"
#include "ui/views/UIView.h"
#include "web/cache/GameDataManager.h"
#include "web/records/SharedRules.h"

void MatchSummary::LogExperience(const PlayerMatchScoreData& result)
{
    Log::Info(Format("XP Earned Kills:{0} Saves:{1} Objectives:{2} Challenges:{3} Total:{4}", result.KillsXp,
                     result.SavesXp, result.ObjectivesXp, result.ChallengesXp, result.XPEarned));
}

void MatchSummary::RecordGains(const PlayerMatchScoreData& result)
{
    GameDataManager::GainedExperience += result.XPEarned;
    GameDataManager::GainedMedals += result.MedalsWon;
    if (!GameDataManager::GainedCrateType.empty()) // the player has left the menu before it came to that
        GameDataManager::AddInventorySupplyCrate(std::exchange(GameDataManager::GainedCrateId, {}),
                                                 std::exchange(GameDataManager::GainedCrateType, {}));
    GameDataManager::UpdatePlayerProfile();
}

int MatchSummary::RateMission(const PlayerMatchScoreData& result)
{
    return SharedRules::StarsFor(result.Deaths != 0, FuelContainer::JAMMED);
}

Models::SinglePlayScore& MatchSummary::BestScore(const BaseGameRoom& room)
{
    const auto mapId = room.CustomProperties.Get<std::string>(CustomRoomProperties::MapId);
    auto& scores = GameDataManager::SinglePlayScores;
    if (!scores.Contains(mapId))
        scores.Add(std::make_shared<Models::SinglePlayScore>(mapId));
    return *scores.At(mapId);
}

Task MatchSummary::CountGain(Ref<Label> label, int amount)
{
    label->SetText("0");
    co_await Seconds(CountUp::START_DELAY);
    for (CountUp count{.To = amount}; !count.IsOver();)
    {
        const int shown = count.Step();
        label->SetText(Format(shown > 0 ? "+{0}" : "{0}", shown));
        co_await NextFrame();
    }
}

void MatchSummary::Report(std::string name, AnalyticsService::Values values)
{
    const auto result = Device::Current().Analytics.ReportCustom(std::move(name), std::move(values));
    if (result != AnalyticsResult::Success)
        Log::Warning(Format("Analytics error: {0}", result));
}

void MatchSummary::Leave(UIView& summary)
{
    AudioManager::Instance()->StopGlobalSFX();
    if (!GameManager::IsMultiplayer())
        return;

    summary.StopAllTasks();
    GameManager::Instance()->ReturnToMainMenu();
}
