/*
 * Runs the page: it fetches the rankings if the cache is out of date, and switches between the
 * four boards. The boards read the cache themselves, so the page only marks them dirty when a
 * reply has come. OnOpenFinish selects the starting tab, and the tab handlers show its board
 * through ToggleView.
 */
#include "profile/leaderboards/LeaderboardUIViewController.h"

#include "core/text/LocalisationManager.h"
#include "economy/common/Notices.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "profile/leaderboards/LeaderboardListUIItem.h"
#include "profile/leaderboards/TopPlayersLeaderboardUIItem.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"

std::array<Ref<LeaderboardUIItem>, 4> LeaderboardUIViewController::Boards() const
{
    return {m_MyLeagueView, m_TopPlayersView, m_TopClansView, m_FriendsView};
}

void LeaderboardUIViewController::RefreshClanLeaderboard()
{
    m_TopClansView->MarkDirty();
}

void LeaderboardUIViewController::OnOpenStart()
{
    BaseUIViewController::OnOpenStart();
    if (!GameDataManager::IsLeaderboardDirty)
        return;

    ProgressModalUIViewController::Instance()->Open(LocalisationManager::Get("mainmenu.leaderboards.refreshing"));
    // The boards are captured as references of their own, without the page. One may be gone when
    // the reply arrives, hence the check before MarkDirty.
    GameDataManager::UpdateLeaderboards([boards = Boards()](bool isLoaded) {
        ProgressModalUIViewController::Instance()->Close();
        // Has to be set before the boards are marked: a running board rebuilds at once, and its
        // list picks the text for an empty ranking by this flag.
        LeaderboardListUIItem::AreLoaded = isLoaded;
        if (!isLoaded)
            Notices::ToastError(LocalisationManager::Get("mainmenu.leaderboards.not_loaded"));
        for (const auto& board : boards)
            if (board)
                board->MarkDirty();
    });
}

void LeaderboardUIViewController::OnOpenFinish()
{
    BaseUIViewController::OnOpenFinish();
    // With all tabs off, turning this one on is a change even if it was on when the page was last
    // used.
    m_NavigationMenu->TurnAllOff();
    m_NavigationMenu->Object().GetBelow<Toggle>(Which::All)->SetOn(true);
}

void LeaderboardUIViewController::ToggleView(const Ref<LeaderboardUIItem>& shown, bool isOn) const
{
    // A tab that is turned off does nothing, as the call for the one turned on also hides the
    // other boards.
    if (!isOn)
        return;
    for (const auto& board : Boards())
        board->Object().SetActive(board == shown);
}

void LeaderboardUIViewController::OnTopPlayersPressed(bool isOn)
{
    ToggleView(m_TopPlayersView, isOn);
    // Comes after ToggleView, when the board is active, so that each visit to the tab starts with
    // the world ranking.
    if (isOn)
        m_TopPlayersView->Reset();
}

COMPONENT(LeaderboardUIViewController)
