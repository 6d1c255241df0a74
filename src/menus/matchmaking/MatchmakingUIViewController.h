#pragma once

#include "menus/matchmaking/MatchmakingSearch.h"
#include "net/client/RoomCallbacks.h"
#include "ui/views/BaseUIViewController.h"

class Label;
class MatchmakingCancelStatusUIItem;
class MatchmakingCountdownUIItem;
class MatchmakingPreviewUIItem;
class MatchmakingRoomStatusUIItem;
class MatchmakingSearchStatusUIItem;

/// The way from the menus into a match with others: it finds, makes or joins a room, and shows the wait there until the
/// game starts. Callers say what they want and then open it.
class MatchmakingUIViewController : public BaseUIViewController<MatchmakingUIViewController>
{
public:
    // These stay as they were last set.
    GameMode SearchGameMode = GameMode::None; ///< None for any
    bool PublicRoom = false;                  ///< others may come into the room that is made, or that a party meets in

    // These are forgotten when the screen closes.
    std::string SearchMap;                                 ///< its id; empty for any
    bool RoomSearch = true;                                ///< any room of the lobby will do
    std::string SearchHost;                                ///< else the player whose room is to be joined
    std::string SearchRoom;                                ///< else the name of the room
    std::optional<std::vector<std::string>> ExpectedUsers; ///< for whom, if given, the room of a party is made

    /// Takes the place of all open views, and sets out.
    void Open(bool skipAnimation = false) override;

    /// Leaves the room, and fades back to the views that were open before.
    void OnCancelButtonPressed();

    /// Whether it is on that way back.
    bool Cancelling() const { return m_Cancelling; }

    /// Shows the screen as it is before anything is known.
    void ResetUI();

    /// What a room that is sought or made has to be like.
    Realtime::Properties GetCustomRoomProperties(RoomType type, const std::optional<std::string>& hostName = {}) const;

    UIGroup Group() const override { return UIGroup::MainMenuItem; }

    DESCRIBE_AFTER(BaseUIViewController, MatchmakingUIViewController, m_MatchmakingSearchStatusUIItem,
                   m_MatchmakingRoomStatusUIItem, m_MatchmakingCancelStatusUIItem, m_Countdown, m_Preview,
                   m_RegionLabel, OnCancelButtonPressed, ResetUI)

private:
    using Self = MatchmakingUIViewController;
    using RoomHandler = void (Self::*)(const Realtime::Room&);

    bool SubscribeEvents() const override { return true; }
    void OnOpenStart() override;
    void OnOpenFinish() override;
    void OnCloseStart() override;
    void OnDestroy() override;
    void OnMatchmakingTimerUpdateEvent(const GameStartCountdownEvent& event) override;

    Task StartMatchmaking();
    void Matchmake();

    /// Tells the player that a room is being made for him, and gives what it is to be like.
    Realtime::Properties BeginRoom(RoomType type);
    void CreateRoom(RoomType type, const RoomCallbacks& callbacks, bool isStartLimited);

    /// Makes the room in which all meet who search at the same moment and find none, or enters it. With a room for each
    /// of them, they would all wait alone.
    void EnterMeetingRoom();

    /// Whom the room service tells how the way into a room goes.
    RoomCallbacks Callbacks(RoomHandler onRoomEntered);

    void OnMatchmakeRoomEntered(const Realtime::Room& room);
    void OnPartyRoomEntered(const Realtime::Room& room);
    void OnMatchmakeRoomEnterFailed(RoomEnterFailureCause cause);
    void OnMeetingRoomEnterFailed(RoomEnterFailureCause cause);
    void OnRoomEnterFailed(RoomEnterFailureCause cause);
    void OnRoomChanged(const Realtime::Room& room);
    void OnGameStarted();
    void OnDisconnected(Realtime::DisconnectCause cause);
    void OnCancel();

    Ref<MatchmakingSearchStatusUIItem> m_MatchmakingSearchStatusUIItem;
    Ref<MatchmakingRoomStatusUIItem> m_MatchmakingRoomStatusUIItem;
    Ref<MatchmakingCancelStatusUIItem> m_MatchmakingCancelStatusUIItem;
    Ref<MatchmakingCountdownUIItem> m_Countdown;
    Ref<MatchmakingPreviewUIItem> m_Preview;
    Ref<Label> m_RegionLabel;

    MatchmakingSearch m_Search;
    bool m_Cancelling = false;
};
