#pragma once

#include "ui/views/BaseUIViewController.h"

class BaseUITab;
class GameRoomBrowserUITab;
class MultiplayUITab;
class QuickPlayUITab;
class TabManagerUIItem;
struct PartyEvent;

/// The page from which matches with others start. While it is open, the client stays in the lobby.
class PlayPageUIViewController : public BaseUIViewController<PlayPageUIViewController>
{
public:
    /// Shows a player who is in a party its lobby, and any other the ways into a match.
    void CheckState();

    /// Enters the lobby anew.
    void JoinLobby();

    /// Shows what is known of the lobby from the beginning, as after a change of the region.
    void Reset();

    /// When switched on, go to quick play or to the making of a party.
    void OnOpenQuickPlay(bool isOn);
    void OnOpenParty(bool isOn);

    std::set<UITag> Tags() const override { return {UITag::Party}; }

    DESCRIBE_AFTER(BaseUIViewController, PlayPageUIViewController, m_TabManager, m_MutiplayTab, m_PartyLobbyTab,
                   m_QuickPlayTab, m_GameRoomBrowserTab, OnOpenQuickPlay, OnOpenParty)

private:
    void OnStart() override;
    void OnOpenStart() override;
    void OnCloseStart() override;
    void OnPartyJoined(const PartyEvent& event);
    void OnPartyLeft(const PartyEvent& event);

    Ref<TabManagerUIItem> m_TabManager;
    Ref<MultiplayUITab> m_MutiplayTab;
    Ref<BaseUITab> m_PartyLobbyTab;
    Ref<QuickPlayUITab> m_QuickPlayTab;
    Ref<GameRoomBrowserUITab> m_GameRoomBrowserTab;
};
