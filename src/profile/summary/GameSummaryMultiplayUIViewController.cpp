#include "profile/summary/GameSummaryMultiplayUIViewController.h"

#include "core/flow/GameManager.h"
#include "core/settings/ItemSettings.h"
#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "hud/banners/EventBannerUIViewController.h"
#include "hud/scoreboards/RoundScoreboardOverlayUIViewController.h"
#include "hud/scoreboards/ScoreScoreboardOverlayUIViewController.h"
#include "hud/scoreboards/TeamScoreboardOverlayUIViewController.h"
#include "hud/scores/MayhemPlaceUIItem.h"
#include "match/flow/MultiplayerGameState.h"
#include "match/states/ModeRules.h"
#include "net/protocol/CustomProperties.h"
#include "net/rooms/BaseGameRoom.h"
#include "profile/summary/MatchSummary.h"
#include "ui/widgets/VlLocalize.h"
#include "web/cache/GameDataManager.h"

/// The mode of the match; none once that is left.
static GameMode CurrentMode()
{
    const auto match = MultiplayerGameState::Current();
    return match ? match->GameMode() : GameMode::None;
}

static Ref<UIView> ScoreboardOf(const ModeRules& rules)
{
    if (rules.Rivals == Rivals::OtherTeam)
        return TeamScoreboardOverlayUIViewController::Instance();
    if (rules.IsInRounds())
        return RoundScoreboardOverlayUIViewController::Instance();
    return ScoreScoreboardOverlayUIViewController::Instance();
}

std::string GameSummaryMultiplayUIViewController::GetPlacement(int rank)
{
    return MayhemPlaceUIItem::GetRankDescription(rank);
}

void GameSummaryMultiplayUIViewController::OnRoundComplete(const RoundCompleteEvent& event)
{
    if (!event.IsMatchComplete || !GameManager::IsMultiplayer())
        return;
    const auto result = EventBannerUIViewController::ResultKey(event.WinningTeam);
    m_Heading->SetKey(std::string(result.empty() ? "hud.game_summary.match_finished" : result));
}

void GameSummaryMultiplayUIViewController::OnMatchEnd(const MatchEndEvent& event)
{
    m_FinishedMatchData = event.MatchData;
    m_AreGainsRecorded = false;
    MatchSummary::LogExperience(m_FinishedMatchData);
    if (ModeRules::OfMatch().IsInRounds())
        RoundScoreboardOverlayUIViewController::Instance()->SetRoundsText(
            LocalisationManager::Get("hud.game_summary.match_finished"));
}

void GameSummaryMultiplayUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    if (!std::exchange(m_AreGainsRecorded, true))
        MatchSummary::RecordGains(m_FinishedMatchData);
}

void GameSummaryMultiplayUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    GetFirstSelectable();

    StopAllTasks(); // of an earlier opening
    MultiplayPage();
    StartTask(MatchSummary::CountGain(m_ExperienceRewardLabel, m_FinishedMatchData.XPEarned));
    StartTask(MatchSummary::CountGain(m_MedalsLabel, m_FinishedMatchData.MedalsWon));
}

void GameSummaryMultiplayUIViewController::MultiplayPage()
{
    RankedPage();
    m_RankLabel->SetText(GetPlacement(m_FinishedMatchData.Rank));
    StartTask(StartUpdateContinueTimerText());

    const auto room = MultiplayerGameState::CurrentRoom();
    if (!room)
        return;
    const auto type = room->CustomProperties.Get<RoomType>(CustomRoomProperties::RoomType);
    MatchSummary::Report("Multiplayer Game Summary", {{"Game Mode", EnumName(CurrentMode())},
                                                      {"XP Earned", m_FinishedMatchData.XPEarned},
                                                      {"Match Type", EnumName(type)}});
}

void GameSummaryMultiplayUIViewController::RankedPage()
{
    const auto& id = m_FinishedMatchData.SupplyCrateId;
    const auto crate =
        Models::IsEmpty(id) ? nullptr : GameDataManager::Crates.Find(m_FinishedMatchData.SupplyCrateType);
    m_LootReceivedState->SetActive(crate != nullptr);
    if (!crate)
        return m_LootDropLabel->SetText(LocalisationManager::Get("hud.game_summary.no_loot_drop"));

    GameDataManager::GainedCrateType = *crate->Id;
    GameDataManager::GainedCrateId = *id;
    m_LootDropLabel->SetText(LocalisationManager::Get("hud.game_summary.loot_drop", CatalogueTexts::Name(crate->Name)));
    m_CratePicture->SetPicture(ItemSettings::GetIconSprite(*crate->Id));
}

Task GameSummaryMultiplayUIViewController::StartUpdateContinueTimerText()
{
    for (int seconds = m_ContinueTime; seconds > 0; --seconds)
    {
        m_ContinueButtonText->SetText(LocalisationManager::Get("hud.game_summary.done_x", seconds));
        co_await Seconds(1);
    }
    m_ContinueButtonText->SetText(LocalisationManager::Get("hud.game_summary.done"));
}

void GameSummaryMultiplayUIViewController::OnDoneButtonPress()
{
    MatchSummary::Leave(*this);
}

void GameSummaryMultiplayUIViewController::OnScoreboardPressed()
{
    ScoreboardOf(ModeRules::OfMatch())->Open();
}

void GameSummaryMultiplayUIViewController::OnScoreboardReleased()
{
    for (const auto& rules : ModeRules::All()) // the match may have been left meanwhile
        if (const auto scoreboard = ScoreboardOf(rules))
            scoreboard->Close();
}

COMPONENT(GameSummaryMultiplayUIViewController)
