#pragma once

#include "ui/views/BaseUIViewController.h"

class LeaderboardUIItem;
class ToggleGroup;
class TopPlayersLeaderboardUIItem;

/// The page of the weekly tournament, with a tab for each of its boards.
class LeaderboardUIViewController : public BaseUIViewController<LeaderboardUIViewController>
{
public:
    /// Lets the board of the clans show anew what the cache holds.
    void RefreshClanLeaderboard();

    UIGroup Group() const override { return UIGroup::MainMenuItem; }

    DESCRIBE_AFTER(BaseUIViewController, LeaderboardUIViewController, m_MyLeagueView, m_TopPlayersView, m_TopClansView,
                   m_FriendsView, m_NavigationMenu, OnMyLeaguePressed, OnTopPlayersPressed, OnTopClansPressed,
                   OnFriendsPressed)

private:
    void OnOpenStart() override;
    void OnOpenFinish() override;

    std::array<Ref<LeaderboardUIItem>, 4> Boards() const;

    /// Shows a board instead of the others, when its tab is turned on.
    void ToggleView(const Ref<LeaderboardUIItem>& shown, bool isOn) const;

    void OnMyLeaguePressed(bool isOn) { ToggleView(m_MyLeagueView, isOn); }
    void OnTopPlayersPressed(bool isOn);
    void OnTopClansPressed(bool isOn) { ToggleView(m_TopClansView, isOn); }
    void OnFriendsPressed(bool isOn) { ToggleView(m_FriendsView, isOn); }

    Ref<LeaderboardUIItem> m_MyLeagueView;
    Ref<TopPlayersLeaderboardUIItem> m_TopPlayersView;
    Ref<LeaderboardUIItem> m_TopClansView;
    Ref<LeaderboardUIItem> m_FriendsView;
    Ref<ToggleGroup> m_NavigationMenu;
};
