#pragma once

#include "avatar/state/RemoteCharacterStateManager.h"
#include "engine/realtime/ClientState.h"
#include "match/flow/PlayedGameState.h"
#include "net/rooms/BaseGameRoom.h"

/// A match in a room, from when the player sets out for it until he is back in the menus. The room feeds it; at the end
/// of each frame it tells the room what the player has hit.
class MultiplayerGameState : public PlayedGameState
{
public:
    MultiplayerGameState();

    /// The present game state if it is a match, and its room; else empty.
    static Ref<MultiplayerGameState> Current();
    static Ref<BaseGameRoom> CurrentRoom();

    ::RemoteCharacterStateManager RemoteCharacterStateManager;

    std::optional<ScoreboardData> Scoreboard;           ///< the latest
    std::optional<PlayerMatchScoreData> MatchScoreData; ///< what the match brought him, until he is shown it
    TeamID WinningTeam{};                               ///< of the latest round
    bool IsDecided = false;                             ///< that was the last one, and nobody can give up any more
    std::vector<std::string> MatchResultsPlayerIds;     ///< the best first

    /// The room of the match; empty until the player is in it.
    Ref<BaseGameRoom> ActiveRoom() const { return m_ActiveRoom.get(); }

    /// The milliseconds since the room was made.
    uint32_t RoomTime() const;

    /// Begins to load the map of the room that the player has entered.
    void LoadMatch() { MatchStateMachine.SetState(MatchState::Loading); }

    /// Called by the room when the player is in it, and when its game begins.
    void SetGameRoom(std::shared_ptr<BaseGameRoom> room) { m_ActiveRoom = std::move(room); }
    void OnGameStarted();

    /// Begins or ends to answer a broken connection with OnDisconnected.
    void WatchConnection(bool isWatching);

    /// Tells the player that the connection is lost, and leads him back to the menus.
    void OnDisconnected(Realtime::DisconnectCause cause);

    /// Leads him there at once. He hasn't quit, whatever the room hears of him later.
    void GiveUpConnection();

    // What the bases say.

    ::GameMode GameMode() const override;
    bool IsSinglePlayer() const override;
    void Dispose() override;
    void Update() override;
    void LateUpdate() override;
    void Suicide(PlayerDeathType playerDeathType, int32_t propId) override;
    void Respawn() override;
    void DisposeAllAvatars() override;
    void ClearMatch() override;

private:
    void OnAvatarLeaving(BaseAvatar& avatar) override;

    /// Lets the menu know what the player has gained who leaves before he is shown it.
    void KeepGains(const PlayerMatchScoreData& result) const;

    std::shared_ptr<BaseGameRoom> m_ActiveRoom;
};
