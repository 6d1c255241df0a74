#include "profile/summary/GameSummarySingleplayUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "match/flow/MultiplayerGameState.h"
#include "menus/common/RoomEntry.h"
#include "menus/common/WhileAlive.h"
#include "menus/missions/MissionObjectiveUIItem.h"
#include "menus/missions/StarRatingUIItem.h"
#include "net/client/GameServerManager.h"
#include "profile/summary/MatchSummary.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/views/UIViewManager.h"
#include "web/records/MissionScores.h"

template <class Cause> static void ShowRestartFailure(Cause cause)
{
    ProgressModalUIViewController::Instance()->Close();
    RoomEntry::ShowFailure(EnumName(cause), UIViewManager::Pop);
}

void GameSummarySingleplayUIViewController::OnMatchStart(const MatchStartEvent&)
{
    const auto match = MultiplayerGameState::Current();
    m_Team = match && match->MyAvatar ? match->MyAvatar->Team() : TeamID::None;
}

void GameSummarySingleplayUIViewController::OnMatchEnd(const MatchEndEvent& event)
{
    m_FinishedMatchData = event.MatchData;
    m_AreGainsRecorded = false;
    MatchSummary::LogExperience(m_FinishedMatchData);
}

void GameSummarySingleplayUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    if (std::exchange(m_AreGainsRecorded, true))
        return;

    MatchSummary::RecordGains(m_FinishedMatchData);
    if (const auto room = MultiplayerGameState::CurrentRoom())
        m_StarsBefore = MatchSummary::BestScore(*room).Stars;
    m_Victory = m_Team != TeamID::None && m_Team == m_FinishedMatchData.WinningTeam;
    m_Success->SetActive(m_Victory);
    m_Failed->SetActive(!m_Victory);
}

void GameSummarySingleplayUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    GetFirstSelectable();

    if (const auto room = MultiplayerGameState::CurrentRoom())
    {
        auto& score = MatchSummary::BestScore(*room);
        if (m_Victory)
            SingleplayPage(score);
    }

    StopAllTasks(); // of an earlier opening
    if (m_ExperienceRewardLabel)
        StartTask(MatchSummary::CountGain(m_ExperienceRewardLabel, m_FinishedMatchData.XPEarned));
}

void GameSummarySingleplayUIViewController::SingleplayPage(Models::SinglePlayScore& score)
{
    const int rating = MatchSummary::RateMission(m_FinishedMatchData);
    m_StarRating->SetRating(rating);

    for (const auto& row : m_ObjectiveContainer->GetAllBelow<MissionObjectiveUIItem>(Which::All))
        row->Object().Destroy();
    MissionObjectiveUIItem::ShowAll(m_ObjectiveContainer, *m_ObjectivePrefab, rating, m_StarsBefore);

    score.Stars = std::max(score.Stars, rating);
    MatchSummary::Report("Single Player", {{"Mission Complete", *score.Map}});
}

void GameSummarySingleplayUIViewController::OnDoneButtonPress()
{
    MatchSummary::Leave(*this);
}

void GameSummarySingleplayUIViewController::OnPlayAgain()
{
    UIViewManager::Push(); // to come back to if there is no new room
    Close(WhileAlive(this, &GameSummarySingleplayUIViewController::Restart));
}

void GameSummarySingleplayUIViewController::Restart()
{
    const auto room = MultiplayerGameState::CurrentRoom();
    if (!room) // the match was left meanwhile
        return;

    ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get("hud.game_summary.restarting_game"));
    const RoomCallbacks callbacks{
        .OnRoomEntered = [](const Realtime::Room&) { MultiplayerGameState::Current()->LoadMatch(); },
        .OnRoomEnterFailed = ShowRestartFailure<RoomEnterFailureCause>,
        .OnGameStarted = [] { ProgressModalUIViewController::Instance()->Close(); },
        .OnDisconnect = ShowRestartFailure<Realtime::DisconnectCause>};
    const auto properties = room->CustomProperties; // the room is left first
    GameServerManager::Instance()->CreateRoom(properties, {}, {}, false, callbacks, true);
}

COMPONENT(GameSummarySingleplayUIViewController)
